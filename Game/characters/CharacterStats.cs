namespace Plumefrolic;

/// <summary>What a golfer of a play deck brings to the tee: its own talent, its gear and the help of its caddie.</summary>
static class CharacterStats
{
    public const int Point = 10;

    /// <summary>Power, control, impact, mental strength, putting. Ten make a displayed point.</summary>
    public static int[] Of(PLAY_DECK_INFO entry)
    {
        var stats = new int[(int)eABILITY_TYPE.MAX];
        if (CharacterSkillManager.Instance.GetCharacterData(entry.charType) is { } born)
            stats = [born.default_power, born.default_control, born.default_impact, born.default_mental, born.default_putt];
        for (int i = 0; i < stats.Length; i++)
        {
            int help = entry.caddie < eCADDIE_TYPE.MAX ? entry.caddieAbt[i] : 0;
            stats[i] = (stats[i] + help) * Point + entry.eqGearTotalAbt[i];
        }
        return stats;
    }
}
