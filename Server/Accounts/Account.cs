using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// The data of one player, mostly in the same records that the game uses. It can be read directly, but must be changed through
/// <see cref="RecordSet{T}"/>, which tracks what must be saved.
/// </summary>
sealed class Account(long key, IEnumerable<StoredRecord> stored)
{
    readonly ILookup<string, StoredRecord> stored = stored.ToLookup(record => record.Kind);
    readonly Dictionary<Type, IRecordSet> recordSets = [];
    readonly Queue<Deed> deeds = [];
    readonly List<Action<SqliteConnection>> sharedChanges = [];

    public long Key => key;

    public Profile Profile => Get<Profile>();

    /// <summary>All records of a kind. Locked, because several players may read a house player at the same time.</summary>
    public RecordSet<T> All<T>() where T : class
    {
        lock (recordSets)
        {
            if (!recordSets.TryGetValue(typeof(T), out IRecordSet? records))
                recordSets[typeof(T)] = records = new RecordSet<T>(stored[typeof(T).Name]);
            return (RecordSet<T>)records;
        }
    }

    /// <summary>The record of a kind that exists once per player.</summary>
    public T Get<T>() where T : class, new() => All<T>()[0] ?? new T();

    public void Change<T>(Action<T> change) where T : class, new()
    {
        T record = Get<T>();
        change(record);
        All<T>().Put(0, record);
    }

    /// <summary>Returns an ID that is unique among the player's records.</summary>
    public long NextId()
    {
        Change<Profile>(profile => profile.LastId++);
        return Profile.LastId;
    }

    public int Money(eITEM_TYPE kind) => Get<Wallet>().Amounts.GetValueOrDefault(kind);

    /// <summary>
    /// Reports an activity of the player to everything that counts it. It is saved together with the changes of the request.
    /// </summary>
    public void ReportDeed(eMISSION_TYPE kind, eMISSION_SUBTYPE subtype, int count = 1, eAPPROACH_MISSION place = eAPPROACH_MISSION.NONE)
    {
        if (count > 0) deeds.Enqueue(new Deed(kind, subtype, count, place));
    }

    /// <summary>Takes the next activity that hasn't been counted.</summary>
    public bool TakeDeed(out Deed deed) => deeds.TryDequeue(out deed);

    /// <summary>Adds a change of shared tables, which is made in the same transaction as that of the account.</summary>
    public void AlsoWrite(Action<SqliteConnection> change) => sharedChanges.Add(change);

    public bool HasChanges
    {
        get
        {
            foreach (IRecordSet records in recordSets.Values)
                if (records.HasChanges) return true;
            return sharedChanges.Count > 0;
        }
    }

    public IReadOnlyList<StoredRecord> TakeChanges() => [.. recordSets.Values.SelectMany(records => records.TakeChanges())];

    public IReadOnlyList<Action<SqliteConnection>> TakeSharedChanges()
    {
        Action<SqliteConnection>[] changes = [.. sharedChanges];
        sharedChanges.Clear();
        return changes;
    }
}
