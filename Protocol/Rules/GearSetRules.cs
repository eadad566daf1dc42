namespace NetMessage;

/// <summary>Determines the active bonuses of gear sets. Shared by game and server.</summary>
public static class GearSetRules
{
    /// <summary>The number of active bonuses. A third one, the lowest, is ignored.</summary>
    const int MaxBonuses = 2;

    /// <param name="stepsOf">Returns a set's bonus for a few pieces, and the one for more; null if there is no such set.</param>
    /// <returns>The active bonuses, and the one that is reached but ignored.</returns>
    public static (List<T> Reached, T? Excluded) GetBonuses<T>(IReadOnlyList<SetItemSubData> pieces, Func<int, T[]?> stepsOf) where T
        : GearSetStep
    {
        List<T> reached = [.. GetReached(pieces, set => stepsOf(set)?[0]), .. GetReached(pieces, set => stepsOf(set)?[1])];
        if (reached.Count <= MaxBonuses) return (reached, null);
        T lowest = reached.OrderByDescending(static step => step.SetRank).ThenByDescending(static step => step.Count).Last();
        reached.Remove(lowest);
        return (reached, lowest);
    }

    /// <summary>A piece that completes its own set doesn't count for its second one.</summary>
    static IEnumerable<T> GetReached<T>(IReadOnlyList<SetItemSubData> pieces, Func<int, T?> stepOf) where T : GearSetStep
    {
        var counts = new Dictionary<int, int>();
        foreach (SetItemSubData piece in pieces) Count(piece.mainSetGroupId);
        HashSet<int> complete = [.. counts.Keys.Where(IsComplete)];
        foreach (SetItemSubData piece in pieces)
            if (!complete.Contains(piece.mainSetGroupId)) Count(piece.subSetGroupId);
        return counts.Keys.Where(IsComplete).Select(stepOf).OfType<T>();

        void Count(int set)
        {
            if (set > 0) counts[set] = counts.GetValueOrDefault(set) + 1;
        }

        bool IsComplete(int set) => stepOf(set) is { HasAbilities: true } step && counts[set] >= step.Count;
    }
}
