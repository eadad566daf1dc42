using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small values kept between runs, each under its own key.</summary>
public sealed class Settings
{
    readonly string? path;
    readonly Dictionary<string, string> values;
    bool changed;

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

    public void Save()
    {
        if (!changed || path is null) return;
        AtomicFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(values));
        changed = false;
    }
}
