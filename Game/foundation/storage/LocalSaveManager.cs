using System.Security.Cryptography;
using System.Text.Json;

namespace Plumefrolic;

/// <summary>
/// Keeps records on the device, a folder a player, so that long modes survive a restart: as JSON, which forgives added and removed
/// fields, or in the small form of <see cref="DataSerializer"/>, which doesn't.
/// </summary>
public sealed class LocalSaveManager : Singleton<LocalSaveManager>
{
    const string DIR_NAME = "LOCAL_DATA";
    const string KeyFile = "key";
    const int KeyBytes = 16;

    /// <summary>
    /// Whatever couldn't be saved and was offered for a report: on a full disk the player would be asked again and again.
    /// </summary>
    readonly HashSet<string> reported = [];

    /// <summary>Whatever was saved last, but never reached the disk: the state that lies there is the one before.</summary>
    readonly HashSet<string> unkept = [];

    byte[]? key;

    public static string DataPath => Path.Combine(ServerFolder.Current, DIR_NAME);

    static string KeyPath => Path.Combine(AppFolders.Data, DIR_NAME, KeyFile);

    /// <summary>Returns false, after telling the log, if the record couldn't be written; the state before it stays.</summary>
    /// <param name="isIDCommon">Shares the record between all players of the device.</param>
    public bool Save<T>(string name, T data, bool isIDCommon = false, bool isSerializationJson = true) where T : class
    {
        try
        {
            byte[] plain = isSerializationJson
                ? JsonSerializer.SerializeToUtf8Bytes(data, Q4ContractResolver.SerializerSettings)
                : DataSerializer.Serialize(data);
            FileOf(name, isIDCommon).Write(Encrypt(Compression.Zip(plain)));
            unkept.Remove(name);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or ProtoException
            or NotSupportedException or JsonException)
        {
            unkept.Add(name);
            Log.Error($"{name} can't be saved: {fault.Message}");
            if (reported.Add(name))
                LogReportManager.Instance?.ShowLogReportPopup(LOGREPORT_TYPE.SINGLELEAGUE_FILE, $"{name} can't be saved: {fault.Message}");
            return false;
        }
    }

    /// <summary>The record, or null if there is none of this kind that can be read.</summary>
    public T? Load<T>(string name, bool isIDCommon = false, bool isSerializationJson = true) where T : class, new() =>
        FileOf(name, isIDCommon).Read(bytes => Deserialize<T>(bytes, isSerializationJson));

    /// <exception cref="InvalidDataException">The bytes are damaged, or another record.</exception>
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
        catch (Exception fault) when (fault is CryptographicException or JsonException or NotSupportedException)
        {
            throw new InvalidDataException(fault.Message, fault);
        }
    }

    /// <summary>A record that lies open among the content, or null if there is none of this kind that can be read.</summary>
    public static T? LoadCustomResource<T>(string path) where T : class, new()
    {
        var record = new T();
        return Assets.File(path) is { } file && DataSerializer.Deserialize(file.ReadBytes(), record) ? record : null;
    }

    public bool Contains(string name, bool isIDCommon = false) => FileOf(name, isIDCommon).Exists;

    /// <summary>The player's records, however many states each has.</summary>
    public static IEnumerable<string> GetAllName()
    {
        string folder = Path.Combine(DataPath, $"{Login.playerID}");
        if (!Directory.Exists(folder)) return [];
        return Directory.GetFiles(folder).Select(Path.GetFileNameWithoutExtension).OfType<string>().Distinct();
    }

    public bool Delete(string name, bool isIDCommon = false) => FileOf(name, isIDCommon).Drop();

    /// <summary>What was saved last never came to be.</summary>
    public void TakeBack(string name)
    {
        if (!unkept.Remove(name)) FileOf(name, isIDCommon: false).TakeBack();
    }

    /// <summary>What somebody on another device needs to read the player's record: its states, and the key that opens them.</summary>
    public static string[] WhereIs(string name) => [.. FileOf(name, isIDCommon: false).States, KeyPath];

    /// <summary>Deletes the saves of all players.</summary>
    public void DeleteAll()
    {
        if (Directory.Exists(DataPath)) Directory.Delete(DataPath, recursive: true);
        key = null;
    }

    static SaveFile FileOf(string name, bool isIDCommon)
    {
        if (name.AsSpan().ContainsAny(Path.GetInvalidFileNameChars())) throw new ArgumentException($"'{name}' isn't a valid file name.");
        return new SaveFile(Path.Combine(DataPath, isIDCommon ? "" : $"{Login.playerID}", name));
    }

    /// <summary>
    /// The key is made on this device, and lies beside the saves that it opens. It only keeps them from being edited by the way.
    /// </summary>
    byte[] Key()
    {
        if (key is not null) return key;
        if (File.Exists(KeyPath) && File.ReadAllBytes(KeyPath) is { Length: KeyBytes } known) return key = known;
        byte[] fresh = RandomNumberGenerator.GetBytes(KeyBytes);
        AtomicFile.Write(KeyPath, fresh); // saves under a key that isn't stored would be lost with this run
        return key = fresh;
    }

    byte[] Encrypt(byte[] plain)
    {
        using var aes = Aes.Create();
        aes.Key = Key();
        return aes.EncryptCbc(plain, aes.Key);
    }

    byte[] Decrypt(byte[] secret)
    {
        using var aes = Aes.Create();
        aes.Key = Key();
        return aes.DecryptCbc(secret, aes.Key);
    }
}
