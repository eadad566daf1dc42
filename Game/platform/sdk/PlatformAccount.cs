using System.Security.Cryptography;
using System.Text.Json;

namespace vexa;

/// <summary>
/// The player's account on a device that belongs to no platform: made at the first start and kept in a file of its own. Whoever has the
/// token is the player.
/// </summary>
/// <param name="did">The device's own number.</param>
public sealed record PlatformAccount(long playerId, string playerToken, long did)
{
    const int TokenLength = 64;

    static SaveFile File => new(Path.Combine(AppFolders.Data, "account"));

    /// <exception cref="IOException">There is an account, but it can't be read now. A new one must not take its place.</exception>
    public static PlatformAccount LoadOrCreate()
    {
        if (File.Read(Parse) is { } known) return known;
        if (File.Exists) throw new IOException("Another program has the account's file.");
        var made = new PlatformAccount(Number(), RandomNumberGenerator.GetHexString(TokenLength), Number());
        File.Write(JsonSerializer.SerializeToUtf8Bytes(made));
        return made;
    }

    static PlatformAccount Parse(byte[] bytes)
    {
        try
        {
            if (JsonSerializer.Deserialize<PlatformAccount>(bytes) is { playerId: > 0, playerToken: not null } account) return account;
        }
        catch (JsonException fault)
        {
            throw new InvalidDataException(fault.Message, fault);
        }
        throw new InvalidDataException("It is no account.");
    }

    static long Number() => BitConverter.ToInt64(RandomNumberGenerator.GetBytes(sizeof(long))) & long.MaxValue | 1;
}
