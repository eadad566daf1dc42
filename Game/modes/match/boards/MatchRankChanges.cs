using System.Globalization;

namespace Plumefrolic;

/// <summary>
/// How places have changed since the player last looked, half an hour ago or more. Each board keeps two looks: the last, and the one before
/// it, with which it is compared. A player who comes back within the first half hour of a season is told what has changed since the first
/// look.
/// </summary>
public sealed class MatchRankChanges
{
    const string Key = "MATCHMODE_RANK_";

    readonly Dictionary<long, int> before;

    /// <param name="season">Places of another one say nothing.</param>
    public MatchRankChanges(eMATCH_RAKING_TYPE board, DateTime season, DateTime now, IReadOnlyDictionary<int, MatchRankingInfo> ranking)
    {
        string lastKey = ServerFolder.KeyOf($"{Key}{board}"), oldKey = ServerFolder.KeyOf($"{Key}{board}_OLD");
        (string last, string old) = (Settings.Current.GetString(lastKey), Settings.Current.GetString(oldKey));
        Look? seen = Read(last, season);
        if (seen is null || now - seen.Time >= TimeSpan.FromMinutes(CConst.MATCH_RANKING_UPDATE_MINUTE))
        {
            old = last;
            Settings.Current.Set(oldKey, old);
            Settings.Current.Set(lastKey, string.Create(CultureInfo.InvariantCulture,
                $"{season.Ticks} {now.Ticks} {string.Join(' ', ranking.Select(static entry => $"{entry.Value.vexaKey}:{entry.Key}"))}"));
        }
        before = (Read(old, season) ?? seen)?.Places ?? [];
    }

    /// <summary>Places won since then; null for somebody new.</summary>
    public int? GetGain(long player, int rank) => before.TryGetValue(player, out int old) ? old - rank : null;

    sealed record Look(DateTime Time, Dictionary<long, int> Places);

    /// <summary>Null for what was never written, or in another season.</summary>
    static Look? Read(string text, DateTime season)
    {
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length < 2 || !long.TryParse(parts[0], out long written) || written != season.Ticks
            || !long.TryParse(parts[1], out long time)) return null;
        var places = new Dictionary<long, int>();
        foreach (string part in parts[2..])
            if (part.Split(':') is [var player, var place] && long.TryParse(player, out long key) && int.TryParse(place, out int rank))
                places[key] = rank;
        return new Look(new DateTime(time), places);
    }
}
