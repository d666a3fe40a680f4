namespace Engine.Tests;

public sealed class CollectorTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_battle_has_room_for_its_garbage(bool isTidy)
    {
        Collector.MakeRoom();
        if (isTidy)
            Collector.GiveBack();
        Collector.MakeRoom(isTidy);     // the next match
        Assert.False(Collector.RunsShort);
        var before = GC.CollectionCount(0);
        for (var i = 0; i < 50; i++)
            GC.KeepAlive(new byte[1_000_000]);
        Assert.Equal((true, before), (Collector.HasRoom, GC.CollectionCount(0)));
        Assert.True(Collector.RunsShort);       // before it is too late
        GC.Collect();               // somebody asked for it, and the room is gone
        Assert.False(Collector.HasRoom);
        Collector.MakeRoom();
        Assert.True(Collector.HasRoom);
        GC.Collect();
    }
}
