namespace Plumefrolic.Server;

/// <summary>The skills that caddies learn. A skill's level is the rank of the caddie, from 1 to 5.</summary>
static class CaddieSkills
{
    static readonly Dictionary<long, (int Group, int Level)> Skills = TableRow.Read("CADDIE_SKILL_TABLE")
        .ToDictionary(static row => row.Long("ABILITY_ID"), static row => (row.Int("GROUP"), row.Int("LV")));

    static readonly Dictionary<(int Group, int Level),
        long> Levels = Skills.ToDictionary(static skill => skill.Value, static skill => skill.Key);

    static readonly ILookup<int, int> Sets = TableRow.Read("CADDIE_SKILL_GROUP_TABLE")
        .ToLookup(static row => row.Int("GROUP"), static row => row.Int("ABILITY_GROUP"));

    /// <summary>Draws a skill from a set that the caddie hasn't learned yet.</summary>
    public static long Draw(int set, byte rank, IEnumerable<long> knownSkills)
    {
        int[] available = [.. Sets[set].Except(knownSkills.Where(Skills.ContainsKey).Select(static skill => Skills[skill].Group))];
        return Levels[(available[Random.Shared.Next(available.Length)], rank)];
    }

    /// <summary>Replaces all skills that a caddie has learned with others. None of the old ones is drawn again.</summary>
    public static long[] ReplaceAll(CADDIE_INFO caddie)
    {
        TableRow row = Goods.Caddie(caddie.slotIndex);
        var newSkills = new long[caddie.skill.Length];
        for (int slot = 0; slot < newSkills.Length; slot++)
            if (caddie.skill[slot] != 0) newSkills[slot] = Draw(row.Int($"SKILL_{slot + 1}"), caddie.rank, [.. caddie.skill, .. newSkills]);
        return newSkills;
    }

    /// <summary>Raises a caddie's skills to its new rank.</summary>
    public static void RaiseToRank(CADDIE_INFO caddie) =>
        caddie.skill =
            [.. caddie.skill.Select(skill => Skills.TryGetValue(skill, out var found) ? Levels[(found.Group, caddie.rank)] : skill)];
}
