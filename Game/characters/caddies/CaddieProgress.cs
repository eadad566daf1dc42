namespace Plumefrolic;

/// <summary>The level and experience that a caddie has reached through food.</summary>
readonly record struct CaddieProgress(int Level, int Exp)
{
    /// <summary>One meal can raise several levels. Beyond the limit it has no effect.</summary>
    public CaddieProgress AddFood(int foodExp, int maxLevel)
    {
        (int level, int exp) = (Level, Exp + foodExp);
        while (level < maxLevel && GetNeededExp(level) is var neededExp && exp >= neededExp) (level, exp) = (level + 1, exp - neededExp);
        return new CaddieProgress(level, exp);
    }

    public int NeededExp => GetNeededExp(Level);

    static int GetNeededExp(int level) => CCaddieData.Instance.GetCaddieLevel(level)?.exp ?? int.MaxValue;
}
