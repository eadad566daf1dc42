using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// Determines who may use an account. The platform gives each player a public key and a secret token. The first token that is used with a
/// key owns it. Only hashes are stored.
/// </summary>
sealed class Identities(Store store, TimeProvider clock)
{
    const int MaxUnwritten = 10_000, SecondsPerDay = 86400;

    readonly record struct Identity(byte[] Token, byte[] Device, long LastSeenDay = 0)
    {
        public bool HasToken(byte[] token) => CryptographicOperations.FixedTimeEquals(Token, token);
    }

    /// <summary>Players who logged in while the disk couldn't be written.</summary>
    readonly ConcurrentDictionary<long, Identity> unwritten = [];

    public static long GetDay(DateTime time) => new DateTimeOffset(time).ToUnixTimeSeconds() / SecondsPerDay;

    /// <summary>Checks a token, and allows its device to log in from now on. Only saves changes.</summary>
    /// <returns>False if the key belongs to another token.</returns>
    public async Task<bool> Admit(long player, string token, long device)
    {
        var login = new Identity(Digest(token), Digest(device), GetDay(clock.Now));
        if (Find(player) is { } stored)
        {
            if (!stored.HasToken(login.Token)) return false;
            if (stored.LastSeenDay == login.LastSeenDay && stored.Device.AsSpan().SequenceEqual(login.Device)) return true;
        }
        bool isAdmitted = false;
        try
        {
            await store.Write(database =>
            {
                isAdmitted = Find(database, player)?.HasToken(login.Token) != false;
                if (isAdmitted)
                    Store.Execute(database, "REPLACE INTO identity (player, token, device, seen) VALUES ($1, $2, $3, $4)",
                        player, login.Token, login.Device, login.LastSeenDay);
            });
            unwritten.TryRemove(player, out _);
        }
        catch (SqliteException exception)
        {
            Console.Error.WriteLine($"Player {player} was let in, but the login can't be saved yet: {exception.Message}");
            isAdmitted = unwritten.Count < MaxUnwritten && unwritten.GetOrAdd(player, login).HasToken(login.Token);
            if (isAdmitted) unwritten[player] = login;
        }
        return isAdmitted;
    }

    public bool IsKnown(long player) => FindNewest(player) is not null;

    public bool IsAdmitted(long player, long device) =>
        FindNewest(player) is { } stored && CryptographicOperations.FixedTimeEquals(stored.Device, Digest(device));

    Identity? FindNewest(long player) => unwritten.TryGetValue(player, out Identity login) ? login : Find(player);

    Identity? Find(long player)
    {
        using SqliteConnection database = store.Open();
        return Find(database, player);
    }

    static Identity? Find(SqliteConnection database, long player)
    {
        using SqliteCommand select =
            Store.CreateCommand(database, "SELECT token, device, coalesce(seen, 0) FROM identity WHERE player = $1", player);
        using SqliteDataReader row = select.ExecuteReader();
        return row.Read() ? new Identity((byte[])row[0], (byte[])row[1], row.GetInt64(2)) : null;
    }

    static byte[] Digest(string text) => SHA256.HashData(Encoding.UTF8.GetBytes(text));

    static byte[] Digest(long number)
    {
        Span<byte> bytes = stackalloc byte[sizeof(long)];
        BinaryPrimitives.WriteInt64LittleEndian(bytes, number);
        return SHA256.HashData(bytes);
    }
}
