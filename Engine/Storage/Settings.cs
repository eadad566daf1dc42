using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Small values kept between runs, each under its own key. Several programs may share a file: each writes only what it has changed itself,
/// and sees what the others have changed when it starts the next time.
/// </summary>
public sealed class Settings
{
    /// <summary>How many seconds to wait after a failed write.</summary>
    const double RetryDelaySeconds = 5;

    readonly string? path;
    readonly Dictionary<string, string> values;

    /// <summary>Unsaved changes; null stands for a removed value.</summary>
    Dictionary<string, string?> changes = [];

    Dictionary<string, string?> changesBeingWritten = [];
    Task writing = Task.CompletedTask;
    double nextWriteTime;

    /// <param name="path">Null keeps the settings in memory only.</param>
    public Settings(string? path)
    {
        this.path = path;
        values = ReadOrDefault(path);
    }

    /// <summary>The program's settings; in memory until the program opens its own file.</summary>
    public static Settings Current { get; set; } = new(null);

    /// <summary>
    /// If another program blocks the file, the game starts without these settings. The file stays unchanged and is used again next time.
    /// If it is damaged or missing, the copy from the last start replaces it.
    /// </summary>
    static Dictionary<string, string> ReadOrDefault(string? path)
    {
        Dictionary<string, string> stored = [];
        if (path is null) return stored;
        string copy = path + ".last";
        try
        {
            LockedFiles.Retry(() => stored = Read(path));
            if (File.Exists(path)) File.Copy(path, copy, overwrite: true);
            else stored = Read(copy);
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            Log.Warn($"The settings can't be read: {exception.Message}");
        }
        return stored;
    }

    static Dictionary<string, string> Read(string path)
    {
        if (!File.Exists(path)) return [];
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(path)) ?? [];
        }
        catch (JsonException exception)
        {
            File.Move(path, path + ".damaged", overwrite: true);
            Log.Warn($"{path} is damaged and was set aside: {exception.Message}");
            return [];
        }
    }

    public bool Has(string key) => values.ContainsKey(key);

    public string GetString(string key, string defaultValue = "") => values.GetValueOrDefault(key, defaultValue);

    public int GetInt(string key, int defaultValue = 0) =>
        int.TryParse(values.GetValueOrDefault(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value)
            ? value : defaultValue;

    public float GetFloat(string key, float defaultValue = 0f) =>
        float.TryParse(values.GetValueOrDefault(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
            ? value : defaultValue;

    public void Set(string key, string value)
    {
        if (values.TryGetValue(key, out string? old) && old == value) return;
        changes[key] = values[key] = value;
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Delete(string key)
    {
        if (values.Remove(key)) changes[key] = null;
    }

    public void DeleteAll()
    {
        foreach (string key in values.Keys) changes[key] = null;
        values.Clear();
    }

    /// <summary>
    /// Saves changes in the background. If it is called in every frame, a program that is killed loses only its very last changes.
    /// </summary>
    public void SaveSoon()
    {
        if (writing.IsFaulted) Flush();
        if (Clock.RealTime >= nextWriteTime) StartWriting();
    }

    void StartWriting()
    {
        if (changes.Count > 0 && path is not null && writing.IsCompletedSuccessfully) writing = Task.Run(PrepareWrite(path));
    }

    public void Save()
    {
        Flush();
        StartWriting();
        Flush();
    }

    /// <returns>An action that writes all changes up to now.</returns>
    Action PrepareWrite(string file)
    {
        (Dictionary<string, string?> newChanges, changes) = (changes, []);
        changesBeingWritten = newChanges;
        var all = new Dictionary<string, string>(values);
        return () =>
        {
            using FileStream? fileLock = AcquireLock(file);
            AtomicFile.Write(file, JsonSerializer.SerializeToUtf8Bytes(Merge(Read(file), newChanges, all)));
        };
    }

    /// <summary>Locks the file, because two programs that read and write at the same time would undo each other's changes.</summary>
    /// <returns>Null if locking isn't possible. The settings are still written, or the error is reported then.</returns>
    static FileStream? AcquireLock(string file)
    {
        FileStream? fileLock = null;
        try
        {
            LockedFiles.Retry(() => fileLock = new FileStream(file + ".lock", FileMode.OpenOrCreate, FileAccess.Write, FileShare.None));
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            Log.Warn($"{file} is written without a lock: {exception.Message}");
        }
        return fileLock;
    }

    /// <param name="all">The complete settings, used if the file is missing.</param>
    static Dictionary<string, string> Merge(Dictionary<string, string> stored, Dictionary<string, string?> newChanges,
        Dictionary<string, string> all)
    {
        if (stored.Count == 0) return all;
        foreach ((string key, string? value) in newChanges)
        {
            if (value is null) stored.Remove(key);
            else stored[key] = value;
        }
        return stored;
    }

    /// <summary>Waits for the current write. Changes that couldn't be written remain unsaved.</summary>
    public void Flush()
    {
        try
        {
            writing.GetAwaiter().GetResult();
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            Log.Warn($"The settings can't be saved: {exception.Message}");
            foreach ((string key, string? value) in changesBeingWritten) changes.TryAdd(key, value);
            nextWriteTime = Clock.RealTime + RetryDelaySeconds;
        }
        writing = Task.CompletedTask;
    }
}
