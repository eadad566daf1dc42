namespace Plumefrolic;

/// <summary>How far a golfer has come: a level, and the experience since it began.</summary>
public readonly record struct GolferLevel(int Level, int Exp)
{
    static CCharacterLevelData Table => CCharacterLevelData.Instance;

    /// <summary>The share of the way to the next level; whole on the highest.</summary>
    public float Progress => Level >= Table.GetCharacterMaxLevel() ? 1f : (float)Exp / Table.GetCharacterMaximunExpAmountPerLevel(Level);

    /// <summary>The level after some more experience, or, with less than none, before it.</summary>
    public GolferLevel Add(int exp)
    {
        (int level, int left) = (Level, Exp + exp);
        while (left < 0 && level > 1) left += Table.GetCharacterMaximunExpAmountPerLevel(--level);
        while (level < Table.GetCharacterMaxLevel() && left >= Table.GetCharacterMaximunExpAmountPerLevel(level))
            left -= Table.GetCharacterMaximunExpAmountPerLevel(level++);
        return new GolferLevel(level, Math.Max(left, 0));
    }
}
