/*
 * Keeps a snapshot of rankings as an XML file, and separately small JSON records in the settings.
 * Save and Load go through SaveFile, which keeps the previous state as a fallback, while the
 * CustomValue methods share only the key and Q4ContractResolver's options. Save picks the current
 * server's data folder itself, but Load takes the folder from its caller, so the two must agree
 * for a snapshot to be found again.
 */
using System.Text;
using System.Text.Json;
using System.Xml;
using System.Xml.Serialization;

namespace Plumefrolic;

/// <summary>The rankings that a player last saw, to show who has moved since.</summary>
[XmlRoot("LocalDataRankInfoCollection")]
public sealed class LocalDataRankInfoContainer
{
    static readonly XmlSerializer Serializer = new(typeof(LocalDataRankInfoContainer));

    [XmlAttribute("UniqueId")] public long uniqueID;
    [XmlArray("RankInfoList"), XmlArrayItem("RankInfo")] public List<LocalDataRankInfo> rankInfoList = [];
    /// <summary>
    /// Stays at this value when a loaded file lacks the attribute.
    /// </summary>
    [XmlAttribute("DataSavedTime")] public DateTime dataSavedTime = TimeManager.INIT_SERVER_TIME_VALUE;
    [XmlArray("rankList"), XmlArrayItem("DataRankInfo")] public List<DataRankInfo> rankList = [];

    /// <summary>If saving fails, the next visit just can't show who has moved.</summary>
    public void Save(string fileName)
    {
        using var bytes = new MemoryStream();
        // The inner using must end before ToArray, because disposing the writer flushes its buffer
        // into the stream. Serializing to memory first also means that a failure here leaves the
        // saved file untouched.
        using (var writer = XmlWriter.Create(bytes, new XmlWriterSettings { Indent = true, Encoding = new UTF8Encoding(false) }))
            Serializer.Serialize(writer, this);
        try
        {
            new SaveFile(Path.Combine(LocalSaveManager.DataPath, fileName)).Write(bytes.ToArray());
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            Log.Warn($"{fileName} can't be saved: {exception.Message}");
        }
    }

    /// <summary>Null if no rankings are saved.</summary>
    public static LocalDataRankInfoContainer? Load(string fileName, string folder) =>
        new SaveFile(Path.Combine(folder, fileName)).Read(static bytes =>
        {
            try
            {
                using var reader = XmlReader.Create(new MemoryStream(bytes));
                return (LocalDataRankInfoContainer)Serializer.Deserialize(reader)!;
            }
            catch (InvalidOperationException exception)
            {
                // SaveFile.Read falls back to an older state only on this exception type.
                // XmlSerializer wraps the real cause, so the inner message is the one worth
                // logging.
                throw new InvalidDataException(exception.InnerException?.Message ?? exception.Message, exception);
            }
        });

    /// <summary>Keeps a small record in the settings.</summary>
    public static void SaveCustomValue<T>(string key, T value) =>
        Settings.Current.Set(key, JsonSerializer.Serialize(value, Q4ContractResolver.SerializerSettings));

    /// <summary>
    /// Null if the key is missing, holds a JSON null or can't be parsed; a damaged setting stays
    /// stored until it is overwritten or removed.
    /// </summary>
    public static T? LoadCustomValue<T>(string key) where T : class
    {
        try
        {
            return Settings.Current.Has(key)
                ? JsonSerializer.Deserialize<T>(Settings.Current.GetString(key), Q4ContractResolver.SerializerSettings)
                : null;
        }
        catch (JsonException exception)
        {
            Log.Warn($"The setting {key} is damaged: {exception.Message}");
            return null;
        }
    }

    public static void RemoveCustomValue(string key) => Settings.Current.Delete(key);
}
