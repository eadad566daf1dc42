/*
 * Fills one card in the row of golfers from the login streak's state. Show remembers the golfer,
 * and a click passes it to UIContinueLoginEventMain, which decides what happens. Show can be
 * called again to refresh the card.
 */
namespace Plumefrolic;

/// <summary>A golfer whose login days can be counted, with the player's progress.</summary>
public sealed class UIContinueLoginGolfer : Component
{
    public Q4Text m_Name;
    public Q4Text charCostumeNameText;
    public Q4Text m_Days;
    public SceneObject m_Cleared;
    public SceneObject m_Progress;
    public SceneObject m_News;

    eCHAR_TYPE golfer;

    public void Show(eCHAR_TYPE type)
    {
        golfer = type;
        ContinueLoginEventManager loginStreak = ContinueLoginEventManager.Instance;
        Object.Name = $"Track{type}";
        bool isCurrent = loginStreak.CurrentReceivedCharacter == type;
        m_Name.text = CUtil.GetCharacterName(type);
        charCostumeNameText.TextKey = loginStreak.GetCharacterData(type)?.eventName ?? "";
        int days = loginStreak.GetRewardDatas(type).Count;
        // After a missed day DayReached stays at the last prize taken, so the card doesn't count
        // the days the player was away.
        m_Days.text = isCurrent ? CTextData.GetTextFormat("LOGIN_TRACK_DAY_OF", loginStreak.DayReached, days)
            : CTextData.GetTextFormat(loginStreak.IsCleared(type) ? "LOGIN_TRACK_ALL" : "LOGIN_TRACK_DAYS", days);
        (m_Cleared.Active, m_Progress.Active) = (loginStreak.IsCleared(type), isCurrent);
        // CheckReceive speaks only for the golfer being counted; without isCurrent the other cards
        // would be marked too.
        m_News.Active = isCurrent && loginStreak.CheckReceive();
    }

    public void OnClickCharacter() => UIWindowManager.Instance?.GetMenu<UIContinueLoginEventMain>()?.OnClickCharacter(golfer);
}
