/*
 * Each measurement keeps its start timestamp under its name until its end adds the elapsed time to
 * one shared total, so measurements that overlap are counted in full.
 */
namespace Plumefrolic;

/// <content>Measures loading times for testers.</content>
public static partial class CUtil
{
    static readonly Dictionary<string, long> loadingTimeContainer = [];
    static TimeSpan totalTime;

    /// <summary>A measurement that is already running isn't restarted.</summary>
    public static void BeginLoadingTime(string name) => loadingTimeContainer.TryAdd(name, Clock.Device.GetTimestamp());

    public static void EndLoadingTime(string name)
    {
        // Removing the entry lets the same name be measured again; an end without a begin changes
        // neither the total nor the log.
        if (!loadingTimeContainer.Remove(name, out long start)) return;
        totalTime += Clock.Device.GetElapsedTime(start);
        LogManager.Instance.AddTimeLog(name);
    }

    public static void ResetTotalTime() => totalTime = TimeSpan.Zero;

    public static void PrintTotalTime() => Log.Info($"Loading took {totalTime.TotalSeconds:0.000} s");
}
