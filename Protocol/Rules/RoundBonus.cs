namespace NetMessage;

/// <summary>By what a round pays more than its good shots. Game and server reckon alike.</summary>
public sealed class RoundBonus
{
    readonly int[] kinds = new int[(int)eSHOT_COMPENSATION.TYPE_MAX];

    /// <summary>Percent of bird points.</summary>
    public int Percent { get; private set; }

    /// <summary>Percent of experience.</summary>
    public int Exp { get; private set; }

    /// <summary>Bird points for where the player stands.</summary>
    public int Standing { get; set; }

    public void Add(eABILITY_EFFECT effect, int value)
    {
        if (effect == eABILITY_EFFECT.BIRDPOINT) Percent += value;
        else if (effect is eABILITY_EFFECT.EXP or eABILITY_EFFECT.TEAMEXP) Exp += value;
        foreach (eSHOT_COMPENSATION kind in BirdPointHelp.KindsOf(effect)) kinds[(int)kind] += value;
    }

    /// <summary>Bird points beside those that a good shot of this kind earns anyway.</summary>
    public int For(eSHOT_COMPENSATION kind) => kinds[(int)kind];

    /// <summary>The bird points of a round, with all that comes on top of its good shots.</summary>
    public int AddTo(int earned)
    {
        int sum = earned + Standing;
        return sum + sum * Percent / 100;
    }
}
