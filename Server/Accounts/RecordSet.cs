using System.Collections;

namespace Plumefrolic.Server;

interface IRecordSet
{
    bool HasChanges { get; }

    IEnumerable<StoredRecord> TakeChanges();
}

/// <summary>A player's records of one kind, sorted by ID.</summary>
sealed class RecordSet<T> : IRecordSet, IEnumerable<T> where T : class
{
    readonly SortedDictionary<long, T> records = [];
    readonly SortedSet<long> changed = [];

    public RecordSet(IEnumerable<StoredRecord> stored)
    {
        foreach (StoredRecord record in stored)
            // unknown items stay in the file
            if (RecordJson.Read<T>(record.Content!) is var item && Goods.Has(item)) records[record.Id] = item;
    }

    public T? this[long id] => records.GetValueOrDefault(id);

    public int Count => records.Count;

    public bool HasChanges => changed.Count > 0;

    public void Put(long id, T record)
    {
        records[id] = record;
        changed.Add(id);
    }

    /// <exception cref="Refusal">The player doesn't have the item.</exception>
    public void Change(long id, Action<T> change)
    {
        if (this[id] is not { } record) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);
        change(record);
        changed.Add(id);
    }

    public void Remove(long id)
    {
        if (records.Remove(id)) changed.Add(id);
    }

    public IEnumerable<StoredRecord> TakeChanges()
    {
        foreach (long id in changed)
            yield return new StoredRecord(typeof(T).Name, id, this[id] is { } record ? RecordJson.Write(record) : null);
        changed.Clear();
    }

    public IEnumerator<T> GetEnumerator() => records.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
