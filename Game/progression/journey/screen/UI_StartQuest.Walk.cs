using System.Numerics;

namespace Plumefrolic;

/// <content>The walk from one stop to the next, and the walker's speech bubble.</content>
public sealed partial class UI_StartQuest
{
    /// <summary>
    /// Added to the distance between two stops to get the walker's speed, so that one step takes a little less than a second.
    /// </summary>
    const float ExtraSpeed = 2f;

    /// <summary>The distance beyond which the walker is beside the mission's panel.</summary>
    const float MinDistanceBesidePanel = 340f;

    /// <summary>How far the mission's panel moves to make room for the speech bubble.</summary>
    const float PanelShift = 100f;

    /// <summary>The golfer who walks.</summary>
    const string Walker = "D01";

    public UIRect m_Cart;
    public ClipPlayer m_Steps;
    public SceneObject m_CartBubbleImage;
    public Q4Text m_CartBubbleText;

    readonly Chatter chatter = new();
    int m_currentTile;
    int m_targetTile;
    int m_currentTalkId;

    /// <summary>Whether the die is rolling. The server has already drawn the number.</summary>
    bool isRolling;

    float bubbleTimer;
    float nextTalkTimer;

    bool IsWalking => m_currentTile != m_targetTile;

    /// <summary>The last stop of a lap is where the next one begins.</summary>
    UIRect GetTileRect(int tile) => m_Tiles[(tile + StartQuestManager.MAX_TILE_COUNT - 1) % StartQuestManager.MAX_TILE_COUNT].Rect;

    void PlaceWalkerAt(int tile)
    {
        (m_currentTile, m_targetTile) = (tile, tile);
        m_Cart.AnchoredPosition = GetTileRect(tile).AnchoredPosition;
    }

    /// <summary>Starts the walk when the die has shown its number.</summary>
    public void CompleteDice()
    {
        isRolling = false;
        if (Journey.CurrentDiceMissionInfo is not { } position) return;
        m_targetTile = position.board > m_currentTile ? position.board : position.board + StartQuestManager.MAX_TILE_COUNT;
        SoundManager.Instance?.PlayGameSE("SE_UI_Dice_Move_01", 1f);
        ShowSpeech(eSTARTQUEST_TALK_TYPE.MOVE);
        m_Steps.Play("STEPS");
    }

    protected override void OnFrame()
    {
        if (IsWalking) Walk();
        else if (!m_MissionAppearPopup.Object.Active) Talk(); // nobody could read it behind the announcement
        PlaceBubble();
        chatter.Update();
    }

    /// <summary>
    /// Places the speech bubble on the side of the lake, because the panel with the laps would cover it on the other side.
    /// </summary>
    void PlaceBubble()
    {
        UIRect bubble = m_CartBubbleImage.Rect, missionPanel = m_MissionPanel.Rect;
        float distance = m_Cart.AnchoredPosition.X - missionPanel.AnchoredPosition.X, pivotX = distance > 0f ? 1f : 0f;
        missionPanel.Shift = new Vector2(MathF.Abs(distance) > MinDistanceBesidePanel ? PanelShift * (1f - 2f * pivotX) : 0f, 0f);
        if (bubble.Pivot.X == pivotX) return;
        bubble.Pivot = bubble.Pivot with { X = pivotX };
        bubble.AnchoredPosition = bubble.AnchoredPosition with { X = m_Cart.Size.X - bubble.AnchoredPosition.X };
    }

    void Walk()
    {
        Vector2 start = GetTileRect(m_currentTile).AnchoredPosition, end = GetTileRect(m_currentTile + 1).AnchoredPosition,
            position = m_Cart.AnchoredPosition;
        float step = ((end - start).Length() + ExtraSpeed) * Clock.Delta, distanceLeft = (end - position).Length();
        m_Cart.AnchoredPosition = step < distanceLeft ? position + (end - position) * (step / distanceLeft) : end;
        if (step < distanceLeft) return;
        m_currentTile++;
        SoundManager.Instance?.PlayGameSE("SE_UI_Dice_Move_02", 1f);
        if (IsWalking) ShowTiles(m_currentTile);
        else Arrive();
    }

    void Arrive()
    {
        SoundManager.Instance?.PlayGameSE("SE_UI_Dice_Popup", 1f);
        m_Steps.Stop();
        m_CartBubbleImage.Active = false;
        nextTalkTimer = 0f;
        Init();
        m_MissionAppearPopup.Object.Active = true;
        m_MissionPanel.Object.Active = false;
    }

    void Talk()
    {
        bubbleTimer -= Clock.Delta;
        nextTalkTimer -= Clock.Delta;
        if (bubbleTimer <= 0f) m_CartBubbleImage.Active = false;
        if (nextTalkTimer <= 0f) ShowSpeech(eSTARTQUEST_TALK_TYPE.STOP);
    }

    /// <summary>Shows a text. Texts on the way last until the next stop.</summary>
    void ShowSpeech(eSTARTQUEST_TALK_TYPE occasion)
    {
        if (Journey.GetStartQuestTalk(occasion, m_currentTalkId) is not { } talk) return;
        m_currentTalkId = talk.id;
        m_CartBubbleImage.Active = true;
        m_CartBubbleText.text = CTextData.GetText(talk.text);
        chatter.Start(Walker, talk.text);
        (bubbleTimer, nextTalkTimer) = (talk.talkDurationTime, talk.talkChangeTime);
    }
}
