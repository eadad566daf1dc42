using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small values kept between runs, each under its own key.</summary>
public sealed class Settings
{
    readonly string? path;
    readonly Dictionary<string, string> values;
    bool changed;
    Task writing = Task.CompletedTask;

    /// <param name="path">Null keeps the settings in memory only.</param>
    public Settings(string? path)
    {
        this.path = path;
        values = Read(path);
    }

    /// <summary>The program's settings; in memory until the program opens its own file.</summary>
    public static Settings Current { get; set; } = new(null);

    static Dictionary<string, string> Read(string? path)
    {
        if (path is null || !File.Exists(path)) return [];
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(path)) ?? [];
        }
        catch (JsonException fault)
        {
            File.Move(path, path + ".damaged", overwrite: true);
            Log.Warn($"{path} is damaged and was set aside: {fault.Message}");
            return [];
        }
    }

    public bool Has(string key) => values.ContainsKey(key);

    public string GetString(string key, string missing = "") => values.GetValueOrDefault(key, missing);

    public int GetInt(string key, int missing = 0) =>
        int.TryParse(values.GetValueOrDefault(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : missing;

    public float GetFloat(string key, float missing = 0f) =>
        float.TryParse(values.GetValueOrDefault(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : missing;

    public void Set(string key, string value)
    {
        if (values.TryGetValue(key, out string? old) && old == value) return;
        values[key] = value;
        changed = true;
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Delete(string key) => changed |= values.Remove(key);

    public void DeleteAll()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    /// <summary>
    /// Has changes written without making anybody wait. Called in every frame, it leaves a program that is killed at any moment with all
    /// but its very last ones.
    /// </summary>
    public void SaveSoon()
    {
        if (changed && path is not null && writing.IsCompletedSuccessfully) writing = Write(path, Take());
    }

    static Task Write(string path, byte[] bytes) => Task.Run(() => AtomicFile.Write(path, bytes));

    public void Save()
    {
        Settle();
        if (changed && path is not null) AtomicFile.Write(path, Take());
    }

    byte[] Take()
    {
        changed = false;
        return JsonSerializer.SerializeToUtf8Bytes(values);
    }

    /// <summary>Waits for what is being written. What couldn't be is still to be saved.</summary>
    public void Settle()
    {
        try
        {
            writing.GetAwaiter().GetResult();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The settings can't be saved: {fault.Message}");
            changed = true;
        }
        writing = Task.CompletedTask;
    }
}
