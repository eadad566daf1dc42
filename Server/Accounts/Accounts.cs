using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// Ensures that only one request at a time changes an account. All changes, including their effects on missions, are saved together or not
/// at all.
/// </summary>
sealed class Accounts(Store store, OnlinePlayers players)
{
    const int LockCount = 1024;

    static readonly TimeSpan RetryDelay = TimeSpan.FromMinutes(1);

    readonly ClockRepair clockRepair = new(store);

    /// <summary>The locks, each of which is shared by several accounts.</summary>
    readonly SemaphoreSlim[] locks = [.. Enumerable.Range(0, LockCount).Select(static _ => new SemaphoreSlim(1))];

    public IReadOnlyList<IDeedCounter> Counters { get; set; } = [];

    /// <summary>
    /// Hashes the key, because a client can choose its player's key, and must not be able to block a certain other player.
    /// </summary>
    SemaphoreSlim GetLock(long key) => locks[(uint)HashCode.Combine(key) % LockCount];

    /// <summary>Waits until nobody else is changing the player's account. Does nothing before the login.</summary>
    public Task LockAccount(Player player) => player.Key is { } key ? LockAccount(player, key) : Task.CompletedTask;

    async Task LockAccount(Player player, long key)
    {
        SemaphoreSlim accountLock = GetLock(key);
        await accountLock.WaitAsync();
        player.AccountLock = accountLock;
        await CorrectDates(player);
    }

    /// <summary>Called when a player has logged in.</summary>
    public Task OnLogin(Player player) => CorrectDates(player, clockRepair.OnLogin);

    /// <summary>Corrects an account that was saved while the server's clock was wrong.</summary>
    Task CorrectDates(Player player) =>
        player.HasAccount && clockRepair.IsAhead(player.Account) ? CorrectDates(player, clockRepair.UndoWrongClock) : Task.CompletedTask;

    async Task CorrectDates(Player player, Func<Account, Task<bool>> change)
    {
        try
        {
            if (await change(player.Account)) player.Account = store.Load(player.Account.Key);
        }
        catch (SqliteException exception)
        {
            Console.Error.WriteLine($"The account of player {player.Key} can't be updated yet: {exception.Message}");
        }
    }

    public static void UnlockAccount(Player player)
    {
        player.AccountLock?.Release();
        player.AccountLock = null;
    }

    /// <summary>Assigns an account to a player who has been authenticated.</summary>
    public async Task Open(Player player, long key)
    {
        await LockAccount(player, key);
        player.Account = store.Load(key);
    }

    /// <summary>Counts the player's activities and saves all changes. The results must not be sent before.</summary>
    public ValueTask Commit(Player player)
    {
        Account account = player.Account;
        while (account.TakeDeed(out Deed deed)) // one activity can cause another
            foreach (IDeedCounter counter in Counters) counter.Count(player, deed);
        return account.HasChanges ? new ValueTask(store.Save(account)) : ValueTask.CompletedTask;
    }

    /// <summary>
    /// Saves the changes if possible. For actions that are allowed even if the disk can't be written, such as a login. On failure, the
    /// account stays unchanged.
    /// </summary>
    /// <returns>Whether the changes were saved.</returns>
    public async ValueTask<bool> TryCommit(Player player, string action)
    {
        try
        {
            await Commit(player);
            return true;
        }
        catch (SqliteException exception)
        {
            Undo(player, action, exception);
            return false;
        }
    }

    /// <summary>Discards incomplete changes.</summary>
    /// <returns>The reason for the failure.</returns>
    public eNETWORK_ERROR_MSG Undo(Player player, string action, Exception exception)
    {
        player.DiscardPending();
        if (player is { HasAccount: true, Key: { } key }) player.Account = store.Load(key);
        if (exception is Refusal refusal) return refusal.Reason;
        Console.Error.WriteLine($"{action} of player {player.Key} failed: {exception}");
        return exception is SqliteException ? eNETWORK_ERROR_MSG.NERR_DBPROC : eNETWORK_ERROR_MSG.NERR_INVALID_DATA;
    }

    /// <summary>
    /// Changes another player's account, whether that player is online or not. Because it waits for the account's lock, it must not be
    /// called during a request, but in <see cref="Player.Afterwards"/>.
    /// </summary>
    /// <returns>Whether another attempt makes sense, because the disk couldn't be written.</returns>
    public async Task<bool> Visit(long key, Action<Player> change)
    {
        SemaphoreSlim accountLock = GetLock(key);
        await accountLock.WaitAsync();
        Player player = players.Find(key) is { HasAccount: true } onlinePlayer ? onlinePlayer : new Player(null) { Key = key };
        try
        {
            if (!player.HasAccount) player.Account = store.Load(key);
            await CorrectDates(player);
            change(player);
            await Commit(player);
            player.Finish(null);
            return false;
        }
        catch (Exception exception)
        {
            Undo(player, "A visit", exception);
            return exception is SqliteException { SqliteErrorCode: not SQLitePCL.raw.SQLITE_CONSTRAINT };
        }
        finally
        {
            accountLock.Release();
        }
    }

    /// <summary>Pays a reward that isn't recorded anywhere else, so it is repeated until it has been saved.</summary>
    public async Task Pay(long key, Action<Player> pay)
    {
        if (await Visit(key, pay)) store.Clock.After(RetryDelay, () => Pay(key, pay));
    }
}
