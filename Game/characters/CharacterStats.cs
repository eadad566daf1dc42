namespace Plumefrolic;

/// <summary>What a character of a play deck brings to the tee: its own talent. Ten make a displayed point.</summary>
static class CharacterStats
{
    /// <summary>Power, control, impact, mental strength, putting.</summary>
    static readonly int[][] Talents =
    [
        [2000, 1800, 1800, 1500, 1500],
        [2300, 1500, 1600, 1500, 1500],
        [1900, 2100, 1900, 1500, 1500],
        [2100, 1600, 2100, 1500, 1500],
    ];

    public static int[] Of(PLAY_DECK_INFO entry) => Talents[(int)entry.charType % Talents.Length];
}
