using System.Collections;

namespace Plumefrolic;

/// <summary>The experience that the golfers have gained in a round or a tour. Their cards appear one after another.</summary>
public sealed class UICharacterExpInfo : Component
{
    const string CardTemplate = "UIPlayerLevelUp";
    const string GearTemplate = "UIPlayerLevelUp_SINGLE";
    const string TeamTemplate = "UIPlayerInfoPanel";

    public Transform m_playerSlotsParents;
    public float delayTimeCharacterSlotInCompetitionFinal = 0.25f;

    /// <summary>Restarts if the server's message arrives late.</summary>
    public void Show(UIRoundResultBase result, float delaySlot)
    {
        Object.Active = true;
        StopAllRoutines();
        StartRoutine(SetUIIngame(result, delaySlot));
    }

    /// <summary>
    /// Shows the cards after a round: first the league's gear, if it was lent, and then all golfers in their order, even those without a
    /// gain.
    /// </summary>
    IEnumerator SetUIIngame(UIRoundResultBase result, float delaySlot)
    {
        RemoveCompetitionFinalObject();
        if (result.CharGainExp.Any(static gain => gain > 0))
            ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + TeamTemplate)?.Create(Transform);
        NetPlayerMy me = Room.m_tMyPlayer;
        PLAY_DECK_INFO[] team = [.. me.GetPlayDeckInfo().Where((_, index) => !me.isFriendCharDeckIndex(index))]; // without borrowed golfers
        Scale(team.Length);
        if (RoomManager.Instance is { IsSingleLeagueGame: true, IsSingleLeaguePostSeason: false }
            && LeagueGear.m_GearData is { } gear)
        {
            yield return Wait.Seconds(delaySlot);
            Template? template = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + GearTemplate);
            template?.Create(m_playerSlotsParents).Get<UIResultLeagueGear>()!.SetExpGear(gear);
        }
        var cards = new List<UIRoundResultBoardPlayer>();
        foreach (PLAY_DECK_INFO golfer in team)
        {
            yield return Wait.Seconds(delaySlot);
            if (CreateCard(golfer.charType) is not { } card) continue;
            cards.Add(card);
            int slot = (int)golfer.charType;
            if (result.CharUpdate[slot])
            {
                var newLevel = new GolferLevel(result.CharLevel[slot], result.CharExp[slot]);
                card.SetExpAsInGame(result.CharGainExp[slot], GetExtraExpPercent(golfer.charType), newLevel, result.CharGainGold[slot],
                    result.CharSkillPoint[slot], result.CharNaturePoint[slot]);
            }
            else card.SetExpAsInGame(0, 0, card.CurrentLevel, 0, 0, 0);
        }
        yield return Wait.Until(() => cards.TrueForAll(static card => card.IsFilled));
        yield return result.ShowLevelUps();
    }

    /// <summary>Shows the cards after a tour, for which all golfers get the same amount.</summary>
    public IEnumerator SetUICompetitionFinal(IReadOnlyList<eCHAR_TYPE> golfers, int rewardExp)
    {
        RemoveCompetitionFinalObject();
        Scale(golfers.Count);
        foreach (eCHAR_TYPE golfer in golfers)
        {
            yield return Wait.Seconds(delayTimeCharacterSlotInCompetitionFinal);
            if (CreateCard(golfer) is { } card) card.SetExpAsCompetitionFinal(rewardExp);
        }
    }

    void RemoveCompetitionFinalObject()
    {
        for (int i = m_playerSlotsParents.ChildCount - 1; i >= 0; i--) m_playerSlotsParents.Child(i).Object.Destroy();
    }

    /// <returns>Null for a golfer that isn't the player's own.</returns>
    UIRoundResultBoardPlayer? CreateCard(eCHAR_TYPE golfer)
    {
        if (!Golfers.hasCharacterSlot(golfer)) return null;
        Template? template = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + CardTemplate);
        UIRoundResultBoardPlayer? card = template?.Create(m_playerSlotsParents).Get<UIRoundResultBoardPlayer>();
        card?.InitExp(golfer);
        SoundManager.Instance?.PlayGameSE("SE_Play_result_levelcha", 1f);
        return card;
    }

    /// <summary>The additional experience that a golfer gets through gear and team, in percent.</summary>
    static int GetExtraExpPercent(eCHAR_TYPE golfer) =>
        CPlayerManager.GetRoomPlayerByVexaID(Room.m_tMyPlayer.userVexaKey, golfer, isFriendChar: false) is { } player
            ? (int)player.GetAbility(eABILITY_EFFECT.EXP) + (int)player.GetAbility(eABILITY_EFFECT.TEAMEXP) : 0;

    void Scale(int golferCount) => m_playerSlotsParents.LocalScale = new System.Numerics.Vector3(GetCharacterLocalScale(golferCount));

    /// <summary>The size of the cards, which shrink if there are many golfers. The league's gear doesn't count.</summary>
    static float GetCharacterLocalScale(int golferCount) => golferCount switch
    {
        < 3 => 1f,
        3 => 0.9f,
        _ => 0.8f,
    };
}
