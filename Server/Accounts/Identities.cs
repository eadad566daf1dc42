using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// Who may play which account. The platform gives a player a key, which others see, and a token, which nobody else has: the first token
/// that comes with a key owns it. Only digests are kept.
/// </summary>
sealed class Identities(Store store)
{
    /// <summary>Checks a token and lets its device log in from now on.</summary>
    /// <returns>False if the key belongs to another token.</returns>
    public async Task<bool> Admit(long player, string token, long device)
    {
        byte[] tokenDigest = Digest(token), deviceDigest = Digest(device);
        bool admitted = false;
        await store.Write(database =>
        {
            byte[]? owner = Find(database, "token", player);
            admitted = owner is null || CryptographicOperations.FixedTimeEquals(owner, tokenDigest);
            if (admitted) Store.Execute(database, "REPLACE INTO identity VALUES ($1, $2, $3)", player, tokenDigest, deviceDigest);
        });
        return admitted;
    }

    public bool IsAdmitted(long player, long device)
    {
        using SqliteConnection database = store.Open();
        return Find(database, "device", player) is { } known && CryptographicOperations.FixedTimeEquals(known, Digest(device));
    }

    static byte[]? Find(SqliteConnection database, string column, long player)
    {
        using SqliteCommand select = Store.Command(database, $"SELECT {column} FROM identity WHERE player = $1", player);
        return (byte[]?)select.ExecuteScalar();
    }

    static byte[] Digest(string text) => SHA256.HashData(Encoding.UTF8.GetBytes(text));

    static byte[] Digest(long number)
    {
        Span<byte> bytes = stackalloc byte[sizeof(long)];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, number);
        return SHA256.HashData(bytes);
    }
}
