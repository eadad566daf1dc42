/*
 * Shows one golfer in a team's column of the comparison. The two Init overloads take the player's
 * own golfer or another team's, get the stats and gear from the matching source, and share Show
 * for the rest. Show also stores the strength, level and type that SortCell compares, so a cell
 * must be initialised before it is sorted. SetAce comes last, once the order is known.
 */
namespace Plumefrolic;

/// <summary>A golfer's stats and gear.</summary>
public sealed class UITeamMatchCompareCharacterInfoCell : Component
{
    /// <summary>In the order of the buttons.</summary>
    static readonly ITEM_TYPE[] GearTypes =
        [ITEM_TYPE.WOOD, ITEM_TYPE.IRON, ITEM_TYPE.WEDGE, ITEM_TYPE.PUTTER, ITEM_TYPE.CLUB_BAG, ITEM_TYPE.GOLF_BALL, ITEM_TYPE.CLUB_COVER];

    public Image characterImage;
    public SceneObject aceObject;
    public UIStatWeb radialChart;
    public Q4Text nameText;
    public Q4Text levelText;
    public Lettering overallText;

    /// <summary>Power, control, impact, mental strength, putting.</summary>
    public Q4Text[] m_statText;
    public UI_ProfileGear[] m_gears;

    public int Overall { get; private set; }
    public int CharacterLevel { get; private set; }
    public eCHAR_TYPE CharacterType { get; private set; }

    /// <summary>
    /// For the player's own golfer the type alone is enough to look up stats and gear. The other
    /// overload has to pass the whole profile, because that data belongs to another player.
    /// </summary>
    public void Init(CharacterSlotData golfer)
    {
        Show(golfer.mCharType, golfer.level, TeamMatchManager.GetCreateCharacterStat(golfer.mCharType));
        for (int i = 0; i < GearTypes.Length; i++) m_gears[i].SetTabPlayerEquipImage(golfer.mCharType, GearTypes[i]);
    }

    public void Init(FriendCharacterProfile golfer)
    {
        Show(golfer.charType, golfer.level, TeamMatchManager.GetCreateCharacterStat(golfer));
        for (int i = 0; i < GearTypes.Length; i++) m_gears[i].SetTabFriendEquipImage(golfer, GearTypes[i]);
    }

    /// <param name="statTenths">Tenths of a point.</param>
    void Show(eCHAR_TYPE golfer, int level, int[] statTenths)
    {
        (CharacterType, CharacterLevel) = (golfer, level);
        // Integer division drops the fraction: at ten tenths to a point, 857 becomes 85.
        int[] stats = [.. statTenths.Select(static tenths => tenths / CharacterStats.Point)];
        // Worked out from the exact tenths, not from the shortened stats, so it may differ from a
        // result based on the numbers on screen.
        Overall = AbilityStats.Overall(statTenths);
        UIUtil.ShowGolferIcon(golfer, characterImage);
        nameText.TextKey = Golfers.GetSlotInfo(golfer)?.name ?? "";
        levelText.text = CTextData.GetTextFormat("TEAM_GOLFER_LEVEL", level);
        overallText.Content = $"{Overall:N0}";
        // The labels are matched by index, so m_statText needs an entry for each stat, in the
        // order in which the stats are stored.
        for (int i = 0; i < stats.Length; i++) m_statText[i].text = $"{stats[i]}";
        radialChart.Show(stats);
    }

    public void SetAce(bool isAce) => aceObject.Active = isAce;

    /// <summary>The strongest first.</summary>
    public static int SortCell(UITeamMatchCompareCharacterInfoCell x, UITeamMatchCompareCharacterInfoCell y) =>
        (y.Overall, y.CharacterLevel, x.CharacterType).CompareTo((x.Overall, x.CharacterLevel, y.CharacterType));
}
