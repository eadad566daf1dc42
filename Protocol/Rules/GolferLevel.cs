namespace NetMessage;

/// <summary>A golfer's level, and the experience since its start. Shared by game and server.</summary>
public readonly record struct GolferLevel(int Level, int Exp)
{
    /// <summary>Returns the level after adding experience, which can be negative.</summary>
    /// <param name="steps">The experience needed for each next level. Golfers can't exceed the highest one.</param>
    public GolferLevel Add(int exp, IReadOnlyList<int> steps)
    {
        (int level, int left) = (Level, Exp + exp);
        while (left < 0 && level > 1) left += steps[--level - 1];
        while (level < steps.Count && left >= steps[level - 1]) left -= steps[level++ - 1];
        return new GolferLevel(level, Math.Max(left, 0));
    }

    /// <summary>The progress towards the next level, from 0 to 1; always 1 on the highest level.</summary>
    /// <param name="steps">The experience needed for each next level.</param>
    public float GetProgress(IReadOnlyList<int> steps) => Level >= steps.Count ? 1f : (float)Exp / steps[Level - 1];
}
