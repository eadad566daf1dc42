namespace NetMessage;

/// <summary>A golfer's level, and the experience since its start. Shared by game and server.</summary>
public readonly record struct GolferLevel(int Level, int Exp)
{
    /// <summary>Returns the level after adding experience, which can be negative.</summary>
    /// <param name="expPerLevel">The experience needed for each next level. Golfers can't exceed the highest one.</param>
    public GolferLevel Add(int exp, IReadOnlyList<int> expPerLevel)
    {
        (int level, int newExp) = (Level, Exp + exp);
        while (newExp < 0 && level > 1) newExp += expPerLevel[--level - 1];
        while (level < expPerLevel.Count && newExp >= expPerLevel[level - 1]) newExp -= expPerLevel[level++ - 1];
        return new GolferLevel(level, Math.Max(newExp, 0));
    }

    /// <summary>The progress towards the next level, from 0 to 1; always 1 on the highest level.</summary>
    /// <param name="expPerLevel">The experience needed for each next level.</param>
    public float GetProgress(IReadOnlyList<int> expPerLevel) => Level >= expPerLevel.Count ? 1f : (float)Exp / expPerLevel[Level - 1];
}
