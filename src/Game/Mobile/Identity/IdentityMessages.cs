using System.Text;

namespace Game;

/// <summary>Writes the request to an identity server and reads the server's answer, both in the form of Protocol Buffers.</summary>
public static class IdentityMessages
{
    private const int NAME = 1, ID = 2, RPC_ID = 90, RESULT = 1;
    private const int VARINT = 0, EIGHT_BYTES = 1, TEXT = 2, FOUR_BYTES = 5;

    public static byte[] Request(string name, string id)
    {
        var message = new List<byte>();
        Write(NAME, name);
        Write(ID, id);
        WriteNumber(RPC_ID << 3 | VARINT);
        WriteNumber(1);
        return [.. message];

        void Write(int field, string value)
        {
            var bytes = Encoding.UTF8.GetBytes(value);
            WriteNumber((ulong)(field << 3 | TEXT));
            WriteNumber((ulong)bytes.Length);
            message.AddRange(bytes);
        }

        void WriteNumber(ulong value)
        {
            for (; value > 127; value >>= 7)
                message.Add((byte)(value | 128));
            message.Add((byte)value);
        }
    }

    /// <summary>
    /// Reads the answer of a server; throws if it is empty or damaged. A missing result means 0, success, because the format leaves out fields
    /// that are 0.
    /// </summary>
    public static IDAuthenticateResult ResultOf(ReadOnlySpan<byte> message)
    {
        if (message.IsEmpty)
            throw new InvalidDataException("the answer is empty");
        var result = 0;
        for (var at = 0; at < message.Length;)
        {
            var tag = ReadNumber(message, ref at);
            switch ((int)(tag & 7))
            {
                case VARINT:
                    // A negative number comes as ten bytes.
                    var value = unchecked((int)ReadNumber(message, ref at));
                    if (tag >> 3 == RESULT)
                        result = value;
                    break;
                case EIGHT_BYTES: at += 8; break;
                case TEXT:
                    var length = checked((int)ReadNumber(message, ref at));
                    at += length;
                    break;
                case FOUR_BYTES: at += 4; break;
                default: throw new InvalidDataException("no message of an identity server");
            }
            if (at > message.Length)
                throw new InvalidDataException("the message ends too early");
        }
        return (IDAuthenticateResult)result;
    }

    private static ulong ReadNumber(ReadOnlySpan<byte> message, ref int at)
    {
        ulong value = 0;
        for (var shift = 0; shift < 70; shift += 7)
        {
            if (at >= message.Length)
                throw new InvalidDataException("the message ends too early");
            var next = message[at++];
            value |= (ulong)(next & 127) << shift;
            if (next < 128)
                return value;
        }
        throw new InvalidDataException("a number has no end");
    }
}
