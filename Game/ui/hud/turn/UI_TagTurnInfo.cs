using System.Numerics;

namespace Plumefrolic;

/// <summary>Who of a team plays next, where its golfers take turns. A touch folds out all who follow.</summary>
public sealed class UI_TagTurnInfo : UIGameBase
{
    /// <summary>Of a recorded round, the name of whoever plays it stands in the row first.</summary>
    const float NameWidth = 280f;

    public Image m_ToggleOffIcon;
    public UIRect m_Gird;

    /// <summary>The weekly challenge has a row of its own for it.</summary>
    static bool TakesTurns => Room is
    {
        SingleGameMode: not eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI, m_GameRuleType: eGAME_RULE.STROKE_TAG_HOLE or eGAME_RULE.STROKE_TAG_SHOT
        or eGAME_RULE.MATCH_TAG_HOLE or eGAME_RULE.MATCH_TAG_SHOT or eGAME_RULE.STROKE_TAG_HOLE_CUT
    };

    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && TakesTurns && UpdateList();
    }

    protected override void OnCreated()
    {
        if (Room.IsReplayMode) Rect.AnchoredPosition += new Vector2(NameWidth, 0f);
    }

    /// <returns>Whether anybody follows.</returns>
    bool UpdateList()
    {
        if (Golfer is not { } golfer || Room.GetPlayerByVexaID(golfer.mVexaID) is not { } player) return false;
        IReadOnlyList<PLAY_DECK_INFO> deck = player.GetPlayDeckInfo();
        int current = player.GetDeckIndex(player.CharType);
        if (deck.Count < 2 || current < 0) return false;
        List<Image> faces = UIUtil.ResizeChildren<Image>(m_Gird, deck.Count - 1);
        for (int i = 0; i < deck.Count - 1; i++) UIUtil.ShowGolferIcon(deck[(current + 1 + i) % deck.Count].charType, faces[i]);
        UIUtil.ShowGolferIcon(deck[(current + 1) % deck.Count].charType, m_ToggleOffIcon);
        return true;
    }
}
