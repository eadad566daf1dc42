namespace Plumefrolic;

/// <summary>A division, and what opens it.</summary>
public sealed class UI_SingleLevelItem : Component, IRefreshable
{
    public Image m_Badge;
    public Image m_Course;
    public Q4Text m_Title;
    public Q4Text m_Power;
    public Q4Text m_LockText;
    public SceneObject m_Lock;
    public SceneObject m_Select;
    public Q4Text m_Gold;
    public Image m_GearIcon;
    public UIMiniTooltipLauncher m_GearToolTip;
    public UI_RewardItem m_RoundReward;

    Action<SingleLeagueTable> onChosen;

    public SingleLeagueTable curData { get; private set; }

    /// <summary>The longest drive of the player's golfers, in metres.</summary>
    public static int MaxDrive => Golfers.PlayableCharacters
        .Max(static golfer => AiOpponents.GetStrength(Golfers.GetCharacterStat(golfer)).Distance);

    public void SetUI(SingleLeagueTable division, Action<SingleLeagueTable> onChosen)
    {
        (curData, this.onChosen) = (division, onChosen);
        SingleModeManager league = League;
        bool isOpen = league.IsOpenDivision(division.division_index);
        UIUtil.ChangeSprite("Icons/", $"league-{division.division_index}", m_Badge);
        m_Title.text = LeagueTexts.Division(division.division_index);
        Refresh();
        m_Lock.Active = !isOpen;
        m_LockText.text = isOpen || league.GetSingleLeagueTable((byte)(division.division_index - 1)) is not { } previousDivision ? ""
            : CTextData.GetTextFormat("SINGLEMODE_058", LeagueTexts.Division(previousDivision.division_index), previousDivision.open_rank);
        SingleLeagueGame? firstGame = league.GetGames(division.full_regular_game_group) is [var game, ..] ? game : null;
        if (CStageData.Instance.GetStage(firstGame?.stage_1 ?? 0) is { } stage) LeagueCourses.Show(stage, m_Course);
        m_Gold.text = $"{division.gold_reward_info:N0}";
        UIUtil.ChangeSprite("Icons/", division.gear_reward_img, m_GearIcon);
        m_GearToolTip.tooltipTextKey = division.gear_reard_desc;
        int extraRewardId = league.GetRoundRewardId(firstGame?.round_reward ?? 0);
        m_RoundReward.Object.Active = extraRewardId != 0;
        if (extraRewardId != 0) m_RoundReward.SetReward(ItemManager.GetServerItemType(Items.GetItem(extraRewardId).type), extraRewardId, 0,
            bShowItemName: false);
    }

    /// <summary>The player may have changed from yards to metres.</summary>
    public void Refresh()
    {
        m_Power.text = CTextData.GetTextFormat("LEAGUE_DRIVE", DistanceUnits.GetDistanceString(curData.limite_power));
        m_Power.Color = MaxDrive < curData.limite_power ? LeagueColors.Coral : LeagueColors.Quiet;
    }

    public void SetSelect(bool isOn) => m_Select.Active = isOn;

    public void OnTouch() => onChosen(curData);
}
