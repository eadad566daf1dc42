using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Plumefrolic.Server;

/// <summary>
/// Logs for which players something was stored since the last copy, and when. Because the log is a separate file, it shows at the next
/// start whether the database has lost changes, and who must be notified. Each player has one entry.
/// </summary>
sealed class SaveLog : IDisposable
{
    /// <param name="Writes">See <see cref="StoreState"/>.</param>
    public readonly record struct Entry(long Player, long Writes, long Ticks, long Checksum)
    {
        public DateTime Time => new(Ticks, DateTimeKind.Utc);
    }

    static readonly int EntrySize = Marshal.SizeOf<Entry>();

    readonly Dictionary<long, int> indexByPlayer = [];
    readonly SafeFileHandle file;
    readonly int firstIndex;

    /// <param name="store">The name of the database.</param>
    public SaveLog(string path, long store)
    {
        file = File.OpenHandle(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite);
        firstIndex = Math.Max((int)(RandomAccess.GetLength(file) / EntrySize), 1); // existing entries stay
        Write(0, new Entry(0, 0, store, 0));
    }

    static long GetChecksum(Entry entry) =>
        Server.RecordChecksum.Compute(entry.Player, "", entry.Writes, BitConverter.GetBytes(entry.Ticks));

    /// <summary>Logs a change. The change is stored even if it can't be logged.</summary>
    public void Add(long player, StoreState state)
    {
        if (!indexByPlayer.TryGetValue(player, out int index)) indexByPlayer[player] = index = firstIndex + indexByPlayer.Count;
        Write(index, new Entry(player, state.ChangeCount, state.LastChange.Ticks, 0));
    }

    void Write(int index, Entry entry)
    {
        try
        {
            RandomAccess.Write(file, MemoryMarshal.AsBytes<Entry>([entry with { Checksum = GetChecksum(entry) }]), (long)index * EntrySize);
        }
        catch (IOException)
        {
            // The disk is full, which the next change will report.
        }
    }

    /// <param name="store">Entries of another database don't count; 0 if the name of the database is unknown.</param>
    public static IEnumerable<Entry> Read(string path, long store)
    {
        byte[] bytes;
        try
        {
            bytes = File.ReadAllBytes(path);
        }
        catch (IOException)
        {
            return [];
        }
        Entry[] all = [.. MemoryMarshal.Cast<byte, Entry>(bytes.AsSpan(0, bytes.Length / EntrySize * EntrySize))];
        return all is [var header, .. var entries] && (store == 0 || store == header.Ticks)
            ? entries.Where(static entry => entry.Writes > 0 && entry.Checksum == GetChecksum(entry)) : [];
    }

    public void Dispose() => file.Dispose();
}
