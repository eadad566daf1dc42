using System.Globalization;

namespace Q4;

/// <summary>Chooses the moments at which a golfer's joy is photographed. The moments of an animation take turns, for variety.</summary>
public sealed class CCaptureTiming : Singleton<CCaptureTiming>
{
    readonly Dictionary<string, List<float>> moments = [];

    public void Parse()
    {
        moments.Clear();
        foreach (CCaptureTimingData row in BinaryParser.StartLoadData<CCaptureTimingData>("ALBUM_SCREENSHOT_TIMING_TABLE_data"))
            foreach (string cell in new[] { row.TIMING_1, row.TIMING_2, row.TIMING_3 })
            {
                if (!float.TryParse(cell.Split(' ')[0], CultureInfo.InvariantCulture, out float moment)) continue;
                if (!moments.TryGetValue(row.ANIMATION, out List<float>? animationMoments)) moments[row.ANIMATION] = animationMoments = [];
                animationMoments.Add(moment);
            }
    }

    static string GetSettingKey(string motion) => $"{Login.playerID}_{motion}";

    /// <summary>
    /// The point of the animation at which its next photo is taken, as a share of its length; null if it is never photographed.
    /// </summary>
    public float? ChooseTiming(PLAYERANIMATION motion)
    {
        if (!moments.TryGetValue($"{motion}", out List<float>? animationMoments)) return null;
        string key = GetSettingKey($"{motion}");
        int index = (Settings.Current.GetInt(key, -1) + 1) % animationMoments.Count;
        Settings.Current.Set(key, index);
        return animationMoments[index];
    }

    /// <summary>Starts again with the first moments, for a new player.</summary>
    public void Reset()
    {
        foreach (string motion in moments.Keys) Settings.Current.Delete(GetSettingKey(motion));
    }
}
