using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Plumefrolic.Content;

/// <summary>Remembers what each job was last made from, so that only changed content is packed again.</summary>
sealed class PackLedger
{
    readonly string path;
    readonly Dictionary<string, Entry> entries;

    sealed record Entry(string Stamp, string[] Outputs);

    public PackLedger(string packedRoot)
    {
        path = Path.Combine(packedRoot, "ledger.json");
        entries = Read(path);
    }

    static Dictionary<string, Entry> Read(string path)
    {
        try
        {
            if (File.Exists(path))
                return JsonSerializer.Deserialize<Dictionary<string, Entry>>(File.ReadAllText(path)) ?? [];
        }
        catch (JsonException)
        {
            // A damaged ledger only costs a full build.
        }
        return [];
    }

    public bool IsCurrent(PackJob job, string stamp, string packedRoot) =>
        entries.TryGetValue(job.Name, out Entry? entry) && entry.Stamp == stamp
        && entry.Outputs.All(output => File.Exists(Path.Combine(packedRoot, output)));

    public void Remember(PackJob job, string stamp, IReadOnlyList<string> outputs) => entries[job.Name] = new Entry(stamp, [.. outputs]);

    public void Forget(PackJob job) => entries.Remove(job.Name);

    /// <summary>Deletes the packed files of jobs that no longer exist.</summary>
    public void Sweep(IEnumerable<PackJob> jobs, string packedRoot)
    {
        HashSet<string> known = [.. jobs.Select(job => job.Name)];
        foreach ((string name, Entry entry) in entries.Where(entry => !known.Contains(entry.Key)).ToList())
        {
            foreach (string output in entry.Outputs) File.Delete(Path.Combine(packedRoot, output));
            entries.Remove(name);
        }
    }

    public void Save()
    {
        File.WriteAllText(path + ".new", JsonSerializer.Serialize(entries));
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>Sizes and times are enough here, and far quicker than reading every source at each start.</summary>
    public static string Stamp(PackJob job, SourceFolder sources)
    {
        var facts = new StringBuilder().Append(job.Version);
        foreach (string input in job.Inputs)
        {
            var file = new FileInfo(sources.FullPath(input));
            facts.Append('|').Append(input);
            if (file.Exists) facts.Append(':').Append(file.Length).Append(':').Append(file.LastWriteTimeUtc.Ticks);
        }
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(facts.ToString())));
    }
}
