using System.Collections;

namespace Plumefrolic;

/// <summary>What the golfers have learned in a round or a tour, a card for each, one after the other.</summary>
public sealed class UICharacterExpInfo : Component
{
    const string CardTemplate = "UIPlayerLevelUp";
    const float BetweenCards = 0.25f;

    public Transform m_playerSlotsParents;

    /// <summary>After a round: the golfers that the server says have grown.</summary>
    public IEnumerator SetUIIngame(UIRoundResultBase result)
    {
        eCHAR_TYPE[] golfers = [.. Enumerable.Range(0, result.CharUpdate.Length).Where(slot => result.CharUpdate[slot]).Select(slot => (eCHAR_TYPE)slot)];
        yield return Fill(golfers, (card, golfer) =>
        {
            int slot = (int)golfer;
            card.SetExpAsInGame(golfer, result.CharGainExp[slot], new GolferLevel(result.CharLevel[slot], result.CharExp[slot]), result.CharSkillPoint[slot]);
        });
    }

    /// <summary>After a tour: all that played it get the same.</summary>
    public IEnumerator SetUICompetitionFinal(IReadOnlyList<eCHAR_TYPE> golfers, int rewardExp)
    {
        yield return Fill(golfers, (card, golfer) =>
        {
            if (CharacterSlotManager.Instance.GetHaveCharacterSlot(golfer) is { } own)
                card.SetExpAsInGame(golfer, rewardExp, new GolferLevel(own.level, (int)own.exp), skillPoints: 0);
        });
    }

    IEnumerator Fill(IReadOnlyList<eCHAR_TYPE> golfers, Action<UIRoundResultBoardPlayer, eCHAR_TYPE> show)
    {
        for (int i = m_playerSlotsParents.ChildCount - 1; i >= 0; i--) m_playerSlotsParents.Child(i).Object.Destroy();
        m_playerSlotsParents.LocalScale = new System.Numerics.Vector3(GetCharacterLocalScale(golfers.Count));
        Template? template = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + CardTemplate);
        foreach (eCHAR_TYPE golfer in golfers)
        {
            if (template?.Make(m_playerSlotsParents).Get<UIRoundResultBoardPlayer>() is not { } card) yield break;
            show(card, golfer);
            SoundManager.Instance?.PlayGameSE("SE_Play_result_levelcha", 1f);
            yield return Wait.Seconds(BetweenCards);
        }
    }

    /// <summary>Many cards are smaller.</summary>
    public static float GetCharacterLocalScale(int count) => count switch
    {
        < 3 => 1f,
        3 => 0.9f,
        _ => 0.8f,
    };
}
