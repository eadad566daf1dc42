using System.Globalization;

namespace Plumefrolic;

/// <summary>
/// The changes of rank since the player last looked, at least half an hour ago. Each board saves two looks, the last one and the one
/// before, and compares with the earlier one. During the first half hour of a season, the comparison is with the first look.
/// </summary>
public sealed class MatchRankChanges
{
    const string KeyPrefix = "MATCHMODE_RANK_";

    readonly Dictionary<long, int> previousRanks;

    /// <param name="season">Ranks from another season are ignored.</param>
    public MatchRankChanges(eMATCH_RAKING_TYPE board, DateTime season, DateTime now, IReadOnlyDictionary<int, MatchRankingInfo> ranking)
    {
        string lastKey = ServerFolder.GetSettingKey($"{KeyPrefix}{board}"), oldKey = ServerFolder.GetSettingKey($"{KeyPrefix}{board}_OLD");
        (string lastText, string oldText) = (Settings.Current.GetString(lastKey), Settings.Current.GetString(oldKey));
        Snapshot? lastSnapshot = ReadSnapshot(lastText, season);
        if (lastSnapshot is null || now - lastSnapshot.Time >= TimeSpan.FromMinutes(CConst.MATCH_RANKING_UPDATE_MINUTE))
        {
            oldText = lastText;
            Settings.Current.Set(oldKey, oldText);
            Settings.Current.Set(lastKey, string.Create(CultureInfo.InvariantCulture,
                $"{season.Ticks} {now.Ticks} {string.Join(' ', ranking.Select(static entry => $"{entry.Value.vexaKey}:{entry.Key}"))}"));
        }
        previousRanks = (ReadSnapshot(oldText, season) ?? lastSnapshot)?.Places ?? [];
    }

    /// <summary>The ranks gained since then; null for a new player.</summary>
    public int? GetGain(long player, int rank) => previousRanks.TryGetValue(player, out int previousRank) ? previousRank - rank : null;

    sealed record Snapshot(DateTime Time, Dictionary<long, int> Places);

    /// <summary>Null if nothing is saved, or only data from another season.</summary>
    static Snapshot? ReadSnapshot(string text, DateTime season)
    {
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length < 2 || !long.TryParse(parts[0], out long savedSeason) || savedSeason != season.Ticks
            || !long.TryParse(parts[1], out long time)) return null;
        var places = new Dictionary<long, int>();
        foreach (string part in parts[2..])
            if (part.Split(':') is [var player, var rankText] && long.TryParse(player, out long key)
                && int.TryParse(rankText, out int rank))
                places[key] = rank;
        return new Snapshot(new DateTime(time), places);
    }
}
