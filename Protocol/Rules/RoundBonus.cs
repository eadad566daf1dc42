namespace NetMessage;

/// <summary>The additional rewards of a round besides those for good shots. Shared by game and server.</summary>
public sealed class RoundBonus
{
    readonly int[] shotBonuses = new int[(int)eSHOT_COMPENSATION.TYPE_MAX];

    /// <summary>The bonus on bird points in percent.</summary>
    public int BirdPointPercent { get; private set; }

    /// <summary>The bonus on experience in percent.</summary>
    public int ExpPercent { get; private set; }

    /// <summary>The bird points for the player's grade or division.</summary>
    public int GradePoints { get; set; }

    public void Add(eABILITY_EFFECT effect, int value)
    {
        if (effect == eABILITY_EFFECT.BIRDPOINT) BirdPointPercent += value;
        else if (effect is eABILITY_EFFECT.EXP or eABILITY_EFFECT.TEAMEXP) ExpPercent += value;
        foreach (eSHOT_COMPENSATION kind in BirdPointEffects.GetKinds(effect)) shotBonuses[(int)kind] += value;
    }

    /// <summary>The additional bird points for a good shot of this kind.</summary>
    public int For(eSHOT_COMPENSATION kind) => shotBonuses[(int)kind];

    /// <summary>Adds all bonuses to the bird points of a round.</summary>
    public int AddTo(int earned)
    {
        int sum = earned + GradePoints;
        return sum + sum * BirdPointPercent / 100;
    }
}
