using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>Checks whether a database file, and each record in it, is as it was written.</summary>
static class DatabaseIntegrity
{
    /// <summary>The errors that don't mean damage, for example when the file is in use or read-only, or the disk is full.</summary>
    static readonly int[] HarmlessErrors = [3, 5, 6, 7, 8, 13, 23];

    static readonly ILookup<string, Type> TypesByName =
        new[] { typeof(Store).Assembly, typeof(MAIL_INFO).Assembly }.SelectMany(static assembly => assembly.GetTypes())
        .Where(static type => type is { IsClass: true, IsGenericTypeDefinition: false }).ToLookup(static type => type.Name);

    public static bool IsDamage(SqliteException exception) => !HarmlessErrors.Contains(exception.SqliteErrorCode);

    /// <summary>Opens a file without changing it, not even by applying its journal.</summary>
    public static SqliteConnection OpenReadOnly(string file)
    {
        var options = new SqliteConnectionStringBuilder { DataSource = file, Mode = SqliteOpenMode.ReadOnly, Pooling = false };
        var database = new SqliteConnection(options.ToString());
        database.Open();
        return database;
    }

    /// <summary>The state that a file claims to have.</summary>
    public static StoreState GetState(string file)
    {
        try
        {
            using SqliteConnection database = OpenReadOnly(file);
            return StoreState.Of(database);
        }
        catch (SqliteException exception) when (IsDamage(exception))
        {
            return default;
        }
    }

    /// <summary>Whether everything in a file can be read, and is as it was stored.</summary>
    /// <param name="state">The state of the file.</param>
    public static bool IsIntact(string file, out StoreState state)
    {
        state = default;
        try
        {
            using SqliteConnection database = OpenReadOnly(file);
            using SqliteCommand check = Store.CreateCommand(database, "PRAGMA integrity_check(1)");
            if ((string?)check.ExecuteScalar() != "ok" || !Store.Exists(database, "record")) return false;
            state = StoreState.Of(database);
            return ChecksummedRecord.Read(database, "").All(static record => record.IsIntact);
        }
        catch (SqliteException exception) when (IsDamage(exception))
        {
            return false;
        }
    }

    /// <summary>Whether the game can read a record.</summary>
    public static bool IsReadable(string kind, string content)
    {
        try
        {
            using JsonDocument text = JsonDocument.Parse(content);
            return !TypesByName.Contains(kind) || TypesByName[kind].Any(type => CanRead(type, content));
        }
        catch (JsonException)
        {
            return false;
        }
    }

    static bool CanRead(Type type, string content)
    {
        try
        {
            return RecordJson.Read(content, type) is not null;
        }
        catch (Exception exception) when (exception is JsonException or NotSupportedException or InvalidOperationException)
        {
            return false;
        }
    }
}
