namespace Plumefrolic;

/// <summary>The level and experience that a caddie has reached through food.</summary>
readonly record struct CaddieProgress(int Level, int Exp)
{
    /// <summary>One meal can raise several levels. Beyond the limit it has no effect.</summary>
    public CaddieProgress After(int food, int limit)
    {
        (int level, int exp) = (Level, Exp + food);
        while (level < limit && GetNeededExp(level) is var need && exp >= need) (level, exp) = (level + 1, exp - need);
        return new CaddieProgress(level, exp);
    }

    public int Need => GetNeededExp(Level);

    static int GetNeededExp(int level) => CCaddieData.Instance.GetCaddieLevel(level)?.exp ?? int.MaxValue;
}
