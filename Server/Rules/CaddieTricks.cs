namespace Plumefrolic.Server;

/// <summary>The skills that caddies learn. A skill's level is the rank of the caddie, from 1 to 5.</summary>
static class CaddieTricks
{
    static readonly Dictionary<long, (int Group, int Level)> Tricks = TableRow.Read("CADDIE_SKILL_TABLE")
        .ToDictionary(static row => row.Long("ABILITY_ID"), static row => (row.Int("GROUP"), row.Int("LV")));

    static readonly Dictionary<(int Group, int Level),
        long> Levels = Tricks.ToDictionary(static trick => trick.Value, static trick => trick.Key);

    static readonly ILookup<int, int> Sets = TableRow.Read("CADDIE_SKILL_GROUP_TABLE")
        .ToLookup(static row => row.Int("GROUP"), static row => row.Int("ABILITY_GROUP"));

    /// <summary>Draws a skill from a set that the caddie hasn't learned yet.</summary>
    public static long Draw(int set, byte rank, IEnumerable<long> known)
    {
        int[] open = [.. Sets[set].Except(known.Where(Tricks.ContainsKey).Select(static trick => Tricks[trick].Group))];
        return Levels[(open[Random.Shared.Next(open.Length)], rank)];
    }

    /// <summary>Replaces all skills that a caddie has learned with others. None of the old ones is drawn again.</summary>
    public static long[] Swap(CADDIE_INFO caddie)
    {
        TableRow row = Goods.Caddie(caddie.slotIndex);
        var swapped = new long[caddie.skill.Length];
        for (int slot = 0; slot < swapped.Length; slot++)
            if (caddie.skill[slot] != 0) swapped[slot] = Draw(row.Int($"SKILL_{slot + 1}"), caddie.rank, [.. caddie.skill, .. swapped]);
        return swapped;
    }

    /// <summary>Raises a caddie's skills to its new rank.</summary>
    public static void Raise(CADDIE_INFO caddie) =>
        caddie.skill =
            [.. caddie.skill.Select(trick => Tricks.TryGetValue(trick, out var known) ? Levels[(known.Group, caddie.rank)] : trick)];
}
