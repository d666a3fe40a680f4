namespace Game;

/// <summary>An encrypted session with an identity server, whose certificate was checked.</summary>
public interface IIdentitySession
{
    /// <summary>Sends one message and waits for the one that answers it.</summary>
    Task<byte[]> Ask(string server, ushort opcode, byte[] message);
}
