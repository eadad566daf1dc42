using System.Security.Cryptography;
using System.Text.Json;

namespace Plumefrolic;

/// <summary>
/// Saves records on the device, one folder per player, so that long modes survive a restart. They are stored as JSON, which tolerates added
/// and removed fields, or in the compact format of <see cref="DataSerializer"/>, which doesn't.
/// </summary>
public sealed class LocalSaveManager : Singleton<LocalSaveManager>
{
    const string DIR_NAME = "LOCAL_DATA";
    const string KeyFileName = "key";
    const int KeyLength = 16;

    /// <summary>
    /// Records that couldn't be saved and were already offered for a report, so that a full disk doesn't bring up the question again and
    /// again.
    /// </summary>
    readonly HashSet<string> reportedRecords = [];

    /// <summary>Records whose latest state couldn't be written, so that the file still holds the previous one.</summary>
    readonly HashSet<string> unsavedRecords = [];

    byte[]? key;

    public static string DataPath => Path.Combine(ServerFolder.Current, DIR_NAME);

    static string KeyPath => Path.Combine(AppFolders.Data, DIR_NAME, KeyFileName);

    /// <summary>Returns false and logs the error if the record can't be written; the previous state stays.</summary>
    /// <param name="isIDCommon">Shares the record among all players of the device.</param>
    public bool Save<T>(string name, T data, bool isIDCommon = false, bool isSerializationJson = true) where T : class
    {
        try
        {
            byte[] plain = isSerializationJson
                ? JsonSerializer.SerializeToUtf8Bytes(data, Q4ContractResolver.SerializerSettings)
                : DataSerializer.Serialize(data);
            GetSaveFile(name, isIDCommon).Write(Encrypt(Compression.Zip(plain)));
            unsavedRecords.Remove(name);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ProtoException
            or NotSupportedException or JsonException)
        {
            unsavedRecords.Add(name);
            Log.Error($"{name} can't be saved: {exception.Message}");
            if (reportedRecords.Add(name))
                LogReportManager.Instance?.ShowLogReportPopup(LOGREPORT_TYPE.SINGLELEAGUE_FILE,
                    $"{name} can't be saved: {exception.Message}");
            return false;
        }
    }

    /// <summary>The record, or null if there is no readable one of this type.</summary>
    public T? Load<T>(string name, bool isIDCommon = false, bool isSerializationJson = true) where T : class, new() =>
        GetSaveFile(name, isIDCommon).Read(bytes => Deserialize<T>(bytes, isSerializationJson));

    /// <exception cref="InvalidDataException">The bytes are damaged or belong to another type of record.</exception>
    T Deserialize<T>(byte[] bytes, bool isSerializationJson) where T : class, new()
    {
        try
        {
            byte[] plain = Compression.UnzipBytes(Decrypt(bytes));
            if (isSerializationJson)
                return JsonSerializer.Deserialize<T>(plain, Q4ContractResolver.SerializerSettings)
                    ?? throw new InvalidDataException("It is empty.");
            var record = new T();
            if (!DataSerializer.Deserialize(plain, record)) throw new InvalidDataException($"It isn't a {typeof(T).Name} of this version.");
            return record;
        }
        catch (Exception exception) when (exception is CryptographicException or JsonException or NotSupportedException)
        {
            throw new InvalidDataException(exception.Message, exception);
        }
    }

    /// <summary>An unencrypted record from the game's content, or null if there is no readable one of this type.</summary>
    public static T? LoadCustomResource<T>(string path) where T : class, new()
    {
        var record = new T();
        return Assets.FindFile(path) is { } file && DataSerializer.Deserialize(file.ReadBytes(), record) ? record : null;
    }

    public bool Contains(string name, bool isIDCommon = false) => GetSaveFile(name, isIDCommon).Exists;

    /// <summary>The names of the player's records, each listed once however many states it has.</summary>
    public static IEnumerable<string> GetAllName()
    {
        string folder = Path.Combine(DataPath, $"{Login.playerID}");
        if (!Directory.Exists(folder)) return [];
        return Directory.GetFiles(folder).Select(Path.GetFileNameWithoutExtension).OfType<string>().Distinct();
    }

    public bool Delete(string name, bool isIDCommon = false) => GetSaveFile(name, isIDCommon).TryDelete();

    /// <summary>Discards the last save of a record.</summary>
    public void UndoLastSave(string name)
    {
        if (!unsavedRecords.Remove(name)) GetSaveFile(name, isIDCommon: false).UndoLastSave();
    }

    /// <summary>The files needed to read the player's record on another device: its states and the key that decrypts them.</summary>
    public static string[] GetFilePaths(string name) => [.. GetSaveFile(name, isIDCommon: false).StatePaths, KeyPath];

    /// <summary>Deletes the saves of all players.</summary>
    public void DeleteAll()
    {
        if (Directory.Exists(DataPath)) Directory.Delete(DataPath, recursive: true);
        key = null;
    }

    static SaveFile GetSaveFile(string name, bool isIDCommon)
    {
        if (name.AsSpan().ContainsAny(Path.GetInvalidFileNameChars())) throw new ArgumentException($"'{name}' isn't a valid file name.");
        return new SaveFile(Path.Combine(DataPath, isIDCommon ? "" : $"{Login.playerID}", name));
    }

    /// <summary>The key is created on this device and stored beside the saves. It only protects them from casual editing.</summary>
    byte[] GetKey()
    {
        if (key is not null) return key;
        string[] paths = [KeyPath, KeyPath + ".last"]; // without the key, all saves would be unreadable after a restart
        foreach (string path in paths)
            if (File.Exists(path) && File.ReadAllBytes(path) is { Length: KeyLength } storedKey) return key = storedKey;
        byte[] newKey = RandomNumberGenerator.GetBytes(KeyLength);
        foreach (string path in paths) AtomicFile.Write(path, newKey);
        return key = newKey;
    }

    byte[] Encrypt(byte[] plain)
    {
        using var aes = Aes.Create();
        aes.Key = GetKey();
        return aes.EncryptCbc(plain, aes.Key);
    }

    byte[] Decrypt(byte[] encrypted)
    {
        using var aes = Aes.Create();
        aes.Key = GetKey();
        return aes.DecryptCbc(encrypted, aes.Key);
    }
}
