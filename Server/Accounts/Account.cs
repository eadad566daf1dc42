using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// All that belongs to one player, mostly in the records that the game itself reads. Look at it freely, but change it only through
/// <see cref="Shelf{T}"/>, which remembers what must be stored.
/// </summary>
sealed class Account(long key, IEnumerable<StoredRecord> stored)
{
    readonly ILookup<string, StoredRecord> stored = stored.ToLookup(record => record.Kind);
    readonly Dictionary<Type, IShelf> shelves = [];
    readonly Queue<Deed> deeds = [];
    readonly List<Action<SqliteConnection>> others = [];

    public long Key => key;

    public Profile Profile => The<Profile>();

    /// <summary>Every record of a kind. Several may look at a house player at once.</summary>
    public Shelf<T> All<T>() where T : class
    {
        lock (shelves)
        {
            if (!shelves.TryGetValue(typeof(T), out IShelf? shelf)) shelves[typeof(T)] = shelf = new Shelf<T>(stored[typeof(T).Name]);
            return (Shelf<T>)shelf;
        }
    }

    /// <summary>The record of a kind that every player has once.</summary>
    public T The<T>() where T : class, new() => All<T>()[0] ?? new T();

    public void Change<T>(Action<T> change) where T : class, new()
    {
        T record = The<T>();
        change(record);
        All<T>().Put(0, record);
    }

    /// <summary>A number that no other belonging of the player has.</summary>
    public long NextId()
    {
        Change<Profile>(profile => profile.LastId++);
        return Profile.LastId;
    }

    public int Money(eITEM_TYPE kind) => The<Wallet>().Amounts.GetValueOrDefault(kind);

    /// <summary>
    /// Says what the player has done, for all that counts such deeds. It is stored together with what the request changes.
    /// </summary>
    public void Did(eMISSION_TYPE kind, eMISSION_SUBTYPE way, int count = 1, eAPPROACH_MISSION place = eAPPROACH_MISSION.NONE)
    {
        if (count > 0) deeds.Enqueue(new Deed(kind, way, count, place));
    }

    /// <summary>The next deed that nobody has counted yet.</summary>
    public bool TakeDeed(out Deed deed) => deeds.TryDequeue(out deed);

    /// <summary>Changes tables that belong to nobody alone, in the same transaction as the account.</summary>
    public void Also(Action<SqliteConnection> change) => others.Add(change);

    public bool HasChanges
    {
        get
        {
            foreach (IShelf shelf in shelves.Values)
                if (shelf.HasChanges) return true;
            return others.Count > 0;
        }
    }

    public IReadOnlyList<StoredRecord> TakeChanges() => [.. shelves.Values.SelectMany(shelf => shelf.TakeChanges())];

    public IReadOnlyList<Action<SqliteConnection>> TakeOthers()
    {
        Action<SqliteConnection>[] taken = [.. others];
        others.Clear();
        return taken;
    }
}
