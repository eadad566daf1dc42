using System.Security.Cryptography;
using System.Text.Json;

namespace vexa;

/// <summary>
/// A player's account on a device that belongs to no platform. Its token proves who plays. The one who plays has a file of its own; those
/// who have logged out wait in a folder beside it. Several games may run at once, with somebody else in each.
/// </summary>
/// <param name="did">The device's own number.</param>
/// <param name="name">The team's, by which the player knows it again; empty until there is one.</param>
public sealed record PlatformAccount(long playerId, string playerToken, long did, string name = "")
{
    const int TokenLength = 64;

    /// <summary>Who has begun in this game, until his team has a name: he has nothing to come back to. 0 for nobody.</summary>
    static long newcomer;

    static SaveFile Current => new(Path.Combine(AppFolders.Data, "account"));

    static string Waiting => Path.Combine(AppFolders.Data, "accounts");

    static SaveFile PlaceOf(long player) => new(Path.Combine(Waiting, $"{player}"));

    /// <summary>Whether somebody has to say who plays: the last one has gone. Who plays in another game isn't here.</summary>
    public static bool IsChoiceOpen => Current.Exists ? Login.playerID == 0 : LoadWaiting().Count > 0;

    /// <summary>The one who plays in this game, or else the one who played last.</summary>
    public static PlatformAccount LoadOrCreate() => Find(Login.playerID) ?? ReadCurrent() ?? Create();

    static PlatformAccount? Find(long player) =>
        ReadCurrent() is { } current && current.playerId == player ? current : PlaceOf(player).Read(Parse);

    /// <exception cref="IOException">There is an account, but it can't be read now. A new one must not take its place.</exception>
    static PlatformAccount? ReadCurrent()
    {
        if (Current.Read(Parse) is { } known) return known;
        return Current.Exists ? throw new IOException("Another program is using the account's file.") : null;
    }

    /// <summary>Somebody who has never played here.</summary>
    public static PlatformAccount Create()
    {
        PlatformAccount account = new PlatformAccount(Number(), RandomNumberGenerator.GetHexString(TokenLength), Device).Return();
        newcomer = account.playerId;
        return account;
    }

    /// <summary>Testers have as many accounts as they can name. Each is one of this device, with a token of its own.</summary>
    /// <param name="id">Empty for the player of the device.</param>
    public static long OfTester(string id)
    {
        if (id == "") return ReadCurrent()?.playerId ?? Login.playerID;
        string key = $"tester-{id}";
        if (long.TryParse(Settings.Current.GetString(key), out long known) && Find(known) is not null) return known;
        long player = Create().playerId;
        Settings.Current.Set(key, $"{player}");
        return player;
    }

    /// <summary>The device keeps its number for all players.</summary>
    public static long Device => (Current.Read(Parse) ?? LoadWaiting().FirstOrDefault())?.did ?? Number();

    /// <summary>All who have logged out here, by name.</summary>
    public static IReadOnlyList<PlatformAccount> LoadWaiting()
    {
        if (!Directory.Exists(Waiting)) return [];
        IEnumerable<long> players = Directory.EnumerateFiles(Waiting) // of some, only the newest state or the one before may be there
            .Select(static file => long.TryParse(Path.GetFileName(file).Split('.')[0], out long player) ? player : 0);
        return [.. players.Where(static player => player > 0).Distinct()
            .Select(static player => PlaceOf(player).Read(Parse))
            .OfType<PlatformAccount>().OrderBy(static account => account.name, StringComparer.CurrentCultureIgnoreCase)];
    }

    /// <summary>The player logs out. At no moment is the account nowhere.</summary>
    /// <param name="name">His team's; empty if it has none here. It may have one on another server.</param>
    public static void Leave(long player, string name)
    {
        if (name == "" && player == newcomer)
        {
            Forget(player);
            return;
        }
        if (Find(player) is not { } account) return;
        Write(PlaceOf(player), name == "" ? account : account with { name = name });
        if (ReadCurrent()?.playerId == player) Current.Delete();
    }

    /// <summary>The player's account is deleted.</summary>
    public static void Forget(long player)
    {
        if (ReadCurrent()?.playerId == player) Current.Delete();
        PlaceOf(player).Delete();
    }

    /// <summary>
    /// The player has a team. After a new beginning, too, friends and honours stay. The name is kept at once: the player may log out on a
    /// server where there is none.
    /// </summary>
    public static void Settle(long player, string name)
    {
        newcomer = 0;
        try
        {
            if (Find(player) is { } account && account.name != name)
                Write(ReadCurrent()?.playerId == player ? Current : PlaceOf(player), account with { name = name });
        }
        catch (Exception fault) when (WriteFaults.IsOne(fault))
        {
            Log.Warn($"The team's name can't be saved: {fault.Message}");
        }
    }

    /// <summary>The player comes in. Nobody loses his place to him who plays in another game.</summary>
    public PlatformAccount Return()
    {
        bool isFree = !Current.Exists;
        Write(isFree ? Current : PlaceOf(playerId), this);
        if (isFree) PlaceOf(playerId).Delete();
        return this;
    }

    static void Write(SaveFile file, PlatformAccount account) => file.Write(JsonSerializer.SerializeToUtf8Bytes(account));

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
        throw new InvalidDataException("It isn't an account.");
    }

    static long Number() => BitConverter.ToInt64(RandomNumberGenerator.GetBytes(sizeof(long))) & long.MaxValue | 1;
}
