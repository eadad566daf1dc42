namespace Plumefrolic;

/// <summary>The caddie that helps the team, as a button to choose another.</summary>
public sealed class TeamMatchCaddieBuff : Component
{
    static readonly string[] StatKeys = ["STAT_POWER", "STAT_CONTROL", "STAT_IMPACT", "STAT_MENTAL", "STAT_PUTT"];

    public SceneObject caddieOn;
    public SceneObject caddieOff;
    public Image caddieImage;
    public Q4Text caddieName;
    public Q4Text caddieAbilityText;

    public void Show(eCADDIE_TYPE caddie)
    {
        CCaddie? caddieData = caddie == eCADDIE_TYPE.NONE ? null : CCaddieData.Instance.GetCaddie(caddie);
        (caddieOn.Active, caddieOff.Active) = (caddieData is not null, caddieData is null);
        if (caddieData is null) return;
        UIUtil.ShowPicture(caddieData.cardimage, caddieImage);
        caddieName.TextKey = caddieData.name;
        caddieAbilityText.text = GetOwnAbilityText(caddie);
    }

    /// <summary>The stats that one of the player's caddies adds. Each stat stays on the same line as its number.</summary>
    public static string GetOwnAbilityText(eCADDIE_TYPE caddie)
    {
        TeamMatchBonus bonus = TeamMatchBonus.ForOwnTeam(0, [], caddie);
        return GetAbilityText(TeamMatches.GetCaddieBuff(bonus.CaddieStats, bonus.Caddie));
    }

    public static string GetAbilityText(IEnumerable<int> points)
    {
        int[] statPoints = [.. points];
        return statPoints.Sum() == 0 ? CTextData.GetText("TEAM_CADDIE_UNTRAINED")
            : string.Join("  ", statPoints.Select(static (points, i) => (points, i)).Where(static stat => stat.points > 0)
                .Select(static stat => $"{CTextData.GetText(StatKeys[stat.i])}\u00A0+{stat.points}"));
    }
}
