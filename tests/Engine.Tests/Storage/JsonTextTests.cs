namespace Engine.Tests;

public sealed class JsonTextTests
{
    [Theory]
    [InlineData("""{"a":null,"b":1}""", """{"b":1}""")]
    [InlineData("{\"a\" :\r\n null,\"b\":[null,{\"c\":null}]}", """{"b":[null,{}]}""")]
    [InlineData("""{"data":"H4nullsIAA==nullnull"}""", null)]
    [InlineData("""{"list":[1,null]}""", null)]
    public void Only_fields_that_are_null_go(string json, string? expected)
    {
        // A text without null fields is returned as it is, not as a copy.
        if (expected is null)
            Assert.Same(json, JsonText.WithoutNulls(json));
        else
            Assert.Equal(expected, JsonText.WithoutNulls(json));
    }
}
