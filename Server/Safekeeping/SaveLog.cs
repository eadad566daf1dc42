using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Plumefrolic.Server;

/// <summary>
/// Notes outside of the database which players something was stored for, and when, since a copy was made. It tells whether changes are
/// missing when the server starts, and who must hear of it. Each player has one place in it.
/// </summary>
sealed class SaveLog : IDisposable
{
    /// <param name="Writes">See <see cref="StoreState"/>.</param>
    public readonly record struct Entry(long Player, long Writes, long Ticks, long Seal)
    {
        public DateTime Time => new(Ticks, DateTimeKind.Utc);
    }

    static readonly int Length = Marshal.SizeOf<Entry>();

    readonly Dictionary<long, int> places = [];
    readonly SafeFileHandle file;
    readonly int first;

    /// <param name="store">The name of the database.</param>
    public SaveLog(string path, long store)
    {
        file = File.OpenHandle(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite);
        first = Math.Max((int)(RandomAccess.GetLength(file) / Length), 1); // whatever stands there already stays
        Write(0, new Entry(0, 0, store, 0));
    }

    static long SealOf(Entry entry) => Server.Seal.Of(entry.Player, "", entry.Writes, BitConverter.GetBytes(entry.Ticks));

    /// <summary>What was stored is stored, whether this can be noted or not.</summary>
    public void Note(long player, StoreState state)
    {
        if (!places.TryGetValue(player, out int place)) places[player] = place = first + places.Count;
        Write(place, new Entry(player, state.Writes, state.Until.Ticks, 0));
    }

    void Write(int place, Entry entry)
    {
        try
        {
            RandomAccess.Write(file, MemoryMarshal.AsBytes<Entry>([entry with { Seal = SealOf(entry) }]), (long)place * Length);
        }
        catch (IOException)
        {
            // A full disk, which the next change will tell of.
        }
    }

    /// <param name="store">Notes of another database don't count; 0 if nobody knows which one it was.</param>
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
        Entry[] all = [.. MemoryMarshal.Cast<byte, Entry>(bytes.AsSpan(0, bytes.Length / Length * Length))];
        return all is [var head, .. var entries] && (store == 0 || store == head.Ticks)
            ? entries.Where(static entry => entry.Writes > 0 && entry.Seal == SealOf(entry)) : [];
    }

    public void Dispose() => file.Dispose();
}
