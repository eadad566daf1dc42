using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A party's balls in rows, each next to the player who plays it next. When the players switch balls, their names switch places.
/// </summary>
public sealed class UINameCardSwitchParty : Component
{
    const float SlideSeconds = 0.5f;

    /// <summary>Seconds between the end of a shot and the switch.</summary>
    const float DELAY_ANIMATION_TIME = 4.1f;

    public UINameCardSwitchPlayer[] playerSlots;
    public UINameCardSwitchBall[] ballSlots;
    public SceneObject objScore;
    public Q4Text totalShotCount;

    NetParty? _netParty;
    Routine? swapRoutine;

    public int Slot => _netParty?.Slot ?? -1;

    public void Init(NetParty? party)
    {
        _netParty = party;
        bool isMyParty = party?.IsPartyMember(Room.OwnSide.userVexaKey) == true;
        for (int i = 0; i < playerSlots.Length; i++)
        {
            playerSlots[i].Object.Active = i < party?.Members.Count;
            if (playerSlots[i].Object.Active) playerSlots[i].InitSlot(party!.Members[i], isMyParty);
        }
        SetParty();
    }

    /// <summary>Assigns the players to their balls.</summary>
    public void SetParty()
    {
        StopSwap();
        foreach (UINameCardSwitchPlayer player in playerSlots)
            if (player.BallIndex is >= 0 and var ball && ball < ballSlots.Length) player.m_Place = ballSlots[ball].Rect.AnchoredPosition.Y;
        Refresh();
    }

    /// <summary>Called when all balls of the party have stopped.</summary>
    public void ProcessShotMotionEnd()
    {
        Refresh();
        if (_netParty is { HasFinishedHole: false }) swapRoutine ??= StartRoutine(SwapPlaces());
    }

    public void ProcessHoleResult()
    {
        Refresh();
        StopSwap();
    }

    void StopSwap()
    {
        swapRoutine?.Stop();
        swapRoutine = null;
    }

    /// <summary>Moves each player to the other ball. The server may have assigned them before.</summary>
    IEnumerator SwapPlaces()
    {
        yield return Wait.Seconds(DELAY_ANIMATION_TIME);
        (playerSlots[0].m_Place, playerSlots[1].m_Place) = (playerSlots[1].m_Place, playerSlots[0].m_Place);
    }

    public void Refresh()
    {
        if (_netParty is null) return;
        RefreshWatching();
        for (int i = 0; i < ballSlots.Length; i++)
        {
            ballSlots[i].Object.Active = i < _netParty.RecordList.Count;
            if (!ballSlots[i].Object.Active) continue;
            ballSlots[i].Refresh(_netParty.RecordList[i]);
            ballSlots[i].focusMyPlayer.Active = CPlayerManager.MyPlayerInstance() is { } golfer && golfer.m_nShotBallIndex == i
                && _netParty.IsPartyMember(golfer.mVexaID);
        }
        totalShotCount.text = $"{_netParty.RecordList.Sum(static ball => ball.ShotCount)}";
    }

    /// <summary>Also hides the watch marks, because nobody can be watched any more.</summary>
    public void HideScore()
    {
        objScore.Active = false;
        foreach (UINameCardSwitchPlayer player in playerSlots) player.m_CanWatch.Active = false;
        foreach (UINameCardSwitchBall ball in ballSlots) ball.Object.Active = false;
    }

    public void RefreshWatching()
    {
        foreach (UINameCardSwitchPlayer player in playerSlots) player.Refresh();
    }

    /// <summary>
    /// Keeps the speech bubbles below the card, whichever row the player is in, because they may stay for the whole hole.
    /// </summary>
    protected override void OnFrame()
    {
        float lowestY = ballSlots[^1].Rect.AnchoredPosition.Y;
        foreach (UINameCardSwitchPlayer player in playerSlots)
        {
            Vector2 point = player.Rect.AnchoredPosition;
            float step = Rect.Size.Y * Clock.Delta / SlideSeconds;
            player.Rect.AnchoredPosition = point.AddY(Math.Clamp(player.m_Place - point.Y, -step, step));
            player.m_sEmoticon.Rect.Shift = new Vector2(0f, lowestY - player.Rect.AnchoredPosition.Y);
        }
    }

    public UINameCardSwitchPlayer? FindPlayerCard(long key) => Array.Find(playerSlots, player => player.Key == key);

    public void HideEmoticon()
    {
        foreach (UINameCardSwitchPlayer player in playerSlots) player.m_sEmoticon.HideEmotion();
    }
}
