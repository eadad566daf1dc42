using System.Security.Cryptography;
using System.Text.Json;

namespace vexa;

/// <summary>
/// A player's account on a device without a platform. Its token proves the player's identity. One account has its own file; all others are
/// in a folder beside it. Several games can run at once, each with a different player.
/// </summary>
/// <param name="did">The device's number.</param>
/// <param name="name">The team's name, by which the player recognises the account; empty until there is a team.</param>
public sealed record PlatformAccount(long playerId, string playerToken, long did, string name = "")
{
    const int TokenLength = 64;

    /// <summary>The player who started in this game and has no named team yet: such an account isn't worth keeping. 0 for nobody.</summary>
    static long unnamedPlayerId;

    static SaveFile CurrentFile => new(Path.Combine(AppFolders.Data, "account"));

    static string OtherAccountsFolder => Path.Combine(AppFolders.Data, "accounts");

    static SaveFile GetOtherFile(long player) => new(Path.Combine(OtherAccountsFolder, $"{player}"));

    /// <summary>
    /// Whether the player has to choose an account, because the last one has logged out. Players in other running games don't count.
    /// </summary>
    public static bool IsAccountChoiceNeeded => CurrentFile.Exists ? Login.playerID == 0 : LoadOtherAccounts().Count > 0;

    /// <summary>The account that is used in this game, or else the last one that was used on the device.</summary>
    public static PlatformAccount LoadOrCreate() => FindAccount(Login.playerID) ?? ReadCurrent() ?? Create();

    static PlatformAccount? FindAccount(long player) =>
        ReadCurrent() is { } current && current.playerId == player ? current : GetOtherFile(player).Read(Parse);

    /// <exception cref="IOException">There is an account, but it can't be read at the moment. It must not be replaced by a new
    /// one.</exception>
    static PlatformAccount? ReadCurrent()
    {
        bool existed = CurrentFile.Exists;
        if (CurrentFile.Read(Parse) is { } account) return account;
        if (CurrentFile.Exists) throw new IOException("Another program is using the account's file.");
        if (existed) MainThreadDispatcher.Enqueue(TellAboutDamage);
        return null;
    }

    static void TellAboutDamage() =>
        UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetTextFormat("ACCOUNT_DAMAGED", AppFolders.Data));

    /// <summary>Creates an account for a new player.</summary>
    public static PlatformAccount Create()
    {
        PlatformAccount account = new PlatformAccount(CreateRandomId(), RandomNumberGenerator.GetHexString(TokenLength), DeviceId).LogIn();
        unnamedPlayerId = account.playerId;
        return account;
    }

    /// <summary>
    /// The player's key for a tester's account, which is created at its first use. Testers can have any number of accounts on one device.
    /// </summary>
    /// <param name="id">The name of the tester's account; empty for the device's current player.</param>
    public static long GetOrCreateTesterId(string id)
    {
        if (id == "") return ReadCurrent()?.playerId ?? Login.playerID;
        string key = $"tester-{id}";
        if (long.TryParse(Settings.Current.GetString(key), out long savedId) && FindAccount(savedId) is not null) return savedId;
        long player = Create().playerId;
        Settings.Current.Set(key, $"{player}");
        return player;
    }

    /// <summary>The device's number, which is the same for all players.</summary>
    public static long DeviceId => (CurrentFile.Read(Parse) ?? LoadOtherAccounts().FirstOrDefault())?.did ?? CreateRandomId();

    /// <summary>All accounts except the current one, sorted by name.</summary>
    public static IReadOnlyList<PlatformAccount> LoadOtherAccounts()
    {
        if (!Directory.Exists(OtherAccountsFolder)) return [];
        // an account may only exist in its newest or its previous version
        IEnumerable<long> players = Directory.EnumerateFiles(OtherAccountsFolder)
            .Select(static file => long.TryParse(Path.GetFileName(file).Split('.')[0], out long player) ? player : 0);
        return [.. players.Where(static player => player > 0).Distinct()
            .Select(static player => GetOtherFile(player).Read(Parse))
            .OfType<PlatformAccount>().OrderBy(static account => account.name, StringComparer.CurrentCultureIgnoreCase)];
    }

    /// <summary>Logs the player out. The account is written to its new place before it is deleted from the old one.</summary>
    /// <param name="name">The team's name; empty if the player has none on this server. There may be one on another.</param>
    public static void LogOut(long player, string name)
    {
        if (name == "" && player == unnamedPlayerId)
        {
            Delete(player);
            return;
        }
        if (FindAccount(player) is not { } account) return;
        Write(GetOtherFile(player), name == "" ? account : account with { name = name });
        if (ReadCurrent()?.playerId == player) CurrentFile.Delete();
    }

    /// <summary>Deletes the player's account.</summary>
    public static void Delete(long player)
    {
        if (ReadCurrent()?.playerId == player) CurrentFile.Delete();
        GetOtherFile(player).Delete();
    }

    /// <summary>
    /// Called once the player has a team. From then on the account is always kept, because friends and achievements survive even a new
    /// start. The team's name is saved at once, because the player may log out on a server without a team.
    /// </summary>
    public static void SaveTeamName(long player, string name)
    {
        unnamedPlayerId = 0;
        try
        {
            if (FindAccount(player) is { } account && account.name != name)
                Write(ReadCurrent()?.playerId == player ? CurrentFile : GetOtherFile(player), account with { name = name });
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            Log.Warn($"The team's name can't be saved: {exception.Message}");
        }
    }

    /// <summary>Logs the player in, without replacing the account of a player in another running game.</summary>
    public PlatformAccount LogIn()
    {
        bool isCurrentFileFree = !CurrentFile.Exists;
        Write(isCurrentFileFree ? CurrentFile : GetOtherFile(playerId), this);
        if (isCurrentFileFree) GetOtherFile(playerId).Delete();
        return this;
    }

    /// <summary>A new file is written twice, so that it has a previous state. Without a readable one, the team would be lost.</summary>
    static void Write(SaveFile file, PlatformAccount account)
    {
        byte[] bytes = JsonSerializer.SerializeToUtf8Bytes(account);
        if (!file.Exists) file.Write(bytes);
        file.Write(bytes);
    }

    static PlatformAccount Parse(byte[] bytes)
    {
        try
        {
            if (JsonSerializer.Deserialize<PlatformAccount>(bytes) is { playerId: > 0, playerToken: not null } account) return account;
        }
        catch (JsonException exception)
        {
            throw new InvalidDataException(exception.Message, exception);
        }
        throw new InvalidDataException("It isn't an account.");
    }

    static long CreateRandomId() => BitConverter.ToInt64(RandomNumberGenerator.GetBytes(sizeof(long))) & long.MaxValue | 1;
}
