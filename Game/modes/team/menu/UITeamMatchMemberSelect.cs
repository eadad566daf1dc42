using System.Collections;
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>The lineup for each hole. The other team's lineup is already fixed and visible.</summary>
public sealed partial class UITeamMatchMemberSelect : Component
{
    const float MinWaitDuration = 0.15f, MaxWaitDuration = 0.3f;

    public UITeamMatchCompareUserInfo m_MyTeam;
    public UITeamMatchCompareUserInfo m_OtherTeam;
    public Image m_courseIcon;
    public Q4Text m_courseName;

    /// <summary>The golfer with a home bonus on the course, in either team, and the bonus.</summary>
    public SceneObject m_courseHome;
    public Image m_courseBuffChar;
    public Q4Text m_courseBuff;
    public UIRect m_myDeckIconRoot;
    public UIRect m_enemyDeckIconRoot;
    public UIRect m_charContent;
    public TeamMatchCaddieBuff m_buffCaddieInfo;

    /// <summary>The bonus for the number of different golfers, and for one more.</summary>
    public Q4Text m_charSetInfo;
    public Q4Button m_GameStartBtn;

    TeamMatchUserInfo m_userInfo = new();
    List<UITeamMatchMemberSelectCharacter> m_characterButtons = [];
    List<UITeamMatchMemberSelectDeckIcon> m_myDeployDeck = [];
    List<UITeamMatchMemberSelectDeckIcon> m_enemyDefenseDeck = [];
    TeamLineup ownLineup = new([], TeamHoleCosts.None, []), opponentLineup = new([], TeamHoleCosts.None, []);
    int[] m_otherCaddieAbt = new int[(int)eABILITY_TYPE.MAX];
    CStage? stage;
    eCADDIE_TYPE m_buffCaddie = eCADDIE_TYPE.NONE;
    bool isOpponentReady;

    public UITeamMatchSelectPopup? mainModule { get; set; }

    int StageId => (int)(stage?.mID ?? 0);

    /// <param name="metadata">"STAGE" is the stage, "otherUserInfo" the opponent, and "DEFENSEDECK" the opponent's defence.</param>
    public void OnEnter(Metadata metadata)
    {
        stage = CStageData.Instance.GetStage((uint)metadata.Get("STAGE", 0));
        m_userInfo = metadata.Get("otherUserInfo", m_userInfo);
        if (metadata.Get<eCHAR_TYPE[]>("DEFENSEDECK") is { } defence) m_userInfo.defenseDeck = [.. defence];
        SoundManager.Instance?.PlayBGMForMenuAndCourse($"{eMENU_MODE.TEAMMATCH_MEMBER_SET}", loop: true);
        m_MyTeam.Init(TeamMatches.GetOwnTeam());
        m_OtherTeam.Init(m_userInfo);
        if (stage is null) return;
        UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, stage.mCourseImage, m_courseIcon);
        m_courseName.text = TeamMatchStages.GetCourseName(stage);
        ShowCourseBuff(TeamMatches.GetTeamMatchBuffCourse(StageId));
        eCHAR_TYPE[] golfers = [.. Golfers.PlayableCharacters];
        ownLineup = CreateLineup(golfers.ToDictionary(static golfer => golfer, GetFullStamina));
        m_characterButtons = UIUtil.ResizeChildren<UITeamMatchMemberSelectCharacter>(m_charContent, golfers.Length)[..golfers.Length];
        for (int i = 0; i < golfers.Length; i++) m_characterButtons[i].Init(golfers[i], ownLineup.GetStrength(golfers[i]), Deploy);
        m_myDeployDeck = ShowHoles(m_myDeckIconRoot, Remove);
        m_enemyDefenseDeck = ShowHoles(m_enemyDeckIconRoot, null);
        ChangeBuffCaddie(TeamMatches.Data.SupportCaddie);
        RequestOpponent();
    }

    void ShowCourseBuff(TeamMatchBuffCourse? course)
    {
        m_courseHome.Active = course is not null;
        if (course is null) return;
        UIUtil.ShowGolferIcon(course.GetGolfer(TeamMatches.Data.SeasonId), m_courseBuffChar);
        m_courseBuff.text = $"+{MathF.Round(course.courseBuff * 100f, 1)}%";
    }

    /// <summary>The full stamina of one of the player's golfers.</summary>
    public static int GetFullStamina(eCHAR_TYPE golfer) => GetStaminaAtLevel(Golfers.GetHaveCharacterSlot(golfer)?.level ?? 1);

    static int GetStaminaAtLevel(int level) => CCharacterLevelData.Instance.GetCharacterLevel(level)?.staminaValue ?? 0;

    TeamLineup CreateLineup(Dictionary<eCHAR_TYPE, int> golfers) =>
        new(stage!.mCourseID_Array.Take(stage.HoleCount).Select(CCourseData.Instance.GetHolePar),
            TeamMatches.GetMyTeamMatchGradeInfo()?.HoleCosts ?? TeamHoleCosts.None, golfers);

    List<UITeamMatchMemberSelectDeckIcon> ShowHoles(UIRect root, Action<int>? onRemoved)
    {
        int holeCount = ownLineup.Deck.Count;
        List<UITeamMatchMemberSelectDeckIcon> placeIcons = UIUtil.ResizeChildren<UITeamMatchMemberSelectDeckIcon>(root,
            holeCount)[..holeCount];
        for (int hole = 0; hole < holeCount; hole++)
        {
            placeIcons[hole].SetHole(hole, ownLineup, onRemoved);
            placeIcons[hole].Init(eCHAR_TYPE.NONE);
        }
        return placeIcons;
    }

    /// <summary>Requests the opponent's caddie and golfers. Answers arrive in order, so the caddie's data is there first.</summary>
    void RequestOpponent()
    {
        isOpponentReady = false;
        if (m_userInfo.supportCaddie != eCADDIE_TYPE.NONE)
            Web.GAME_REQ_TEAMMATCH_OPPONENT_CADDIE_INFO(m_userInfo.userName, m_userInfo.vexaKey, m_userInfo.supportCaddie, answer =>
                m_otherCaddieAbt = [.. ((string[])["power", "control", "impact", "mental", "putt"])
                    .Select(stat => int.TryParse($"{(answer as JsonObject)?[stat]}", out int points) ? points : 0)]);
        TeamMatchOpponents.RequestCharacterProfile(m_userInfo,
            Golfers.PlayableCharacters.Union(m_userInfo.defenseDeck.Where(static golfer => golfer != eCHAR_TYPE.NONE)), hasFailed =>
        {
            if (this == null) return;
            FriendCharacterProfile[] profiles = [.. m_userInfo.dicEnemyFriendProfile.Values],
                sharedGolfers = [.. profiles.Where(static golfer => Golfers.hasCharacterSlotFormal(golfer.charType))];
            if (hasFailed || profiles.Length == 0) OfferRetry(); // the leading golfer, whose data is there already, can't play all holes
            // if that team no longer exists, only its leading golfer may be known
            else SetEnemyDeck(sharedGolfers.Length > 0 ? sharedGolfers : profiles);
        });
    }

    /// <summary>The player needn't wait for the other team. A player who leaves finds the match again at the next login.</summary>
    void OfferRetry() =>
        Windows.ShowMessagePopupConfirmReject(null, "GENERAL_GUIDE", "TEAM_LINEUP_LOST", "PATCH_TRY_AGAIN", RequestOpponent,
            "QUIT_LEAVE", static () => Windows.ChangeMenu(eMENU_MODE.LOBBY))?.EnableBackgroundClose = false;

    /// <summary>Golfers missing from the defence are replaced, starting with the weakest.</summary>
    /// <param name="team">Only golfers that the player has, too, if there are any. The leading golfer may be one that the player doesn't
    /// have.</param>
    void SetEnemyDeck(FriendCharacterProfile[] team)
    {
        opponentLineup = CreateLineup(team.ToDictionary(static golfer => golfer.charType,
            static golfer => GetStaminaAtLevel(golfer.level)));
        opponentLineup.FillForDefence(m_userInfo.defenseDeck,
            [.. team.OrderBy(static golfer => golfer.GetTotalAbility(withSetItemEffect: true).Sum())
                .Select(static golfer => golfer.charType)]);
        StartRoutine(ShowEnemyDeckPlaceDirection());
    }

    IEnumerator ShowEnemyDeckPlaceDirection()
    {
        for (int hole = 0; hole < m_enemyDefenseDeck.Count; hole++)
        {
            m_enemyDefenseDeck[hole].Init(opponentLineup.Deck[hole]);
            SoundManager.Instance?.PlayGameSE("SE_UI_TeamRanking_course_VsLayout", 1f);
            yield return Wait.RealSeconds(float.Lerp(MinWaitDuration, MaxWaitDuration, Random.Shared.NextSingle()));
        }
        isOpponentReady = opponentLineup.IsFull;
        CheckMemberSet();
    }

    /// <summary>Shows the current lineup, and the golfers' stamina and bonuses.</summary>
    void CheckMemberSet()
    {
        for (int hole = 0; hole < m_myDeployDeck.Count; hole++) m_myDeployDeck[hole].Init(ownLineup.Deck[hole]);
        TeamMatchBonus bonus = TeamMatchBonus.ForOwnTeam(StageId, ownLineup.Team, m_buffCaddie).WithTeamAbilities();
        foreach (UITeamMatchMemberSelectCharacter golfer in m_characterButtons)
        {
            golfer.ShowStamina(ownLineup.GetStrength(golfer.m_charType));
            golfer.CheckBuffValue(bonus);
        }
        m_charSetInfo.text = GetTeamBonusText(ownLineup.Team.Count);
        m_GameStartBtn.Interactable = isOpponentReady && ownLineup.IsFull;
    }

    /// <summary>The bonus for this number of different golfers, and the number needed for the next bonus.</summary>
    static string GetTeamBonusText(int memberCount)
    {
        float bonus = TeamMatches.GetBuffValueByMemberCount(memberCount).Buff;
        string text = bonus > 0f ? CTextData.GetTextFormat("TEAM_MEMBERS", memberCount, bonus) : CTextData.GetText("TEAM_TOO_FEW_MEMBERS");
        return TeamMatches.TeamMatchBuffMemberDic.Keys.Where(count => count > memberCount).DefaultIfEmpty().Min() is > 0 and var nextCount
            ? $"{text}\n{CTextData.GetTextFormat("TEAM_MORE_MEMBERS", nextCount, TeamMatches.GetBuffValueByMemberCount(nextCount).Buff)}"
            : text;
    }

    void Deploy(eCHAR_TYPE golfer)
    {
        if (ownLineup.IsFull) Windows.ShowInstancePopup("TEAM_ALL_PLACED");
        else if (!ownLineup.Deploy(golfer)) Windows.ShowInstancePopup("TEAM_RANKING_036");
        CheckMemberSet();
    }

    void Remove(int hole)
    {
        ownLineup.Remove(hole);
        CheckMemberSet();
    }

    /// <summary>Long holes get the golfers with the most power and enough stamina, short ones the most precise.</summary>
    public void AutoDeploy()
    {
        eCHAR_TYPE[] golfersByPower = SortGolfers(static stats => stats[(int)eABILITY_TYPE.POWER]),
            golfersByPrecision = SortGolfers(static stats => stats[(int)eABILITY_TYPE.CONTROL]
                + stats[(int)eABILITY_TYPE.IMPACT] - stats[(int)eABILITY_TYPE.POWER]);
        ownLineup.Clear();
        ownLineup.Fill(5, golfersByPower);
        ownLineup.Fill(4, golfersByPower);
        ownLineup.Fill(3, golfersByPrecision);
        SoundManager.Instance?.PlayGameSE("SE_UI_TeamRanking_autoSelect", 1f);
        CheckMemberSet();

        eCHAR_TYPE[] SortGolfers(Func<int[], int> getScore) =>
            [.. m_characterButtons.OrderByDescending(golfer => getScore(golfer.PlayerTotalAbility))
                .Select(static golfer => golfer.m_charType)];
    }

    public void OnClickCaddieSelect() => Windows.ShowPopupTeamMatchCaddieSelect(TeamMatches.Data.SupportCaddie, caddie =>
    {
        TeamMatches.Data.SupportCaddie = caddie;
        TeamMatches.Save();
        if (this != null) ChangeBuffCaddie(caddie);
    });

    void ChangeBuffCaddie(eCADDIE_TYPE caddie)
    {
        m_buffCaddie = caddie;
        m_buffCaddieInfo.Show(caddie);
        CheckMemberSet();
    }
}
