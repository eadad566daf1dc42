namespace Plumefrolic;

/// <summary>Keeps the logs of a tester's last sessions, one file each.</summary>
static class LogBackupManager
{
    const int MAX_LOG_BACKUP_LENGTH = 30;

    static string LogBackupPath => Path.Combine(AppFolders.Data, "LogBackup");

    /// <summary>The newest first; the files are named after their time.</summary>
    public static string[] Files => Directory.Exists(LogBackupPath)
        ? [.. Directory.GetFiles(LogBackupPath, "log_*.txt").OrderDescending(StringComparer.Ordinal)] : [];

    public static void Save(string log)
    {
        try
        {
            Directory.CreateDirectory(LogBackupPath);
            File.WriteAllText(Path.Combine(LogBackupPath, $"log_{Clock.Now:yyyyMMdd_HHmmss}.txt"), log);
            foreach (string oldFile in Files.Skip(MAX_LOG_BACKUP_LENGTH)) File.Delete(oldFile);
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            Log.Warn($"The log can't be saved: {exception.Message}");
        }
    }
}
