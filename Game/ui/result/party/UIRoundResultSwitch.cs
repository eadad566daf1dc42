using System.Collections;
using System.Globalization;
using Q4.GAME;

namespace Plumefrolic;

/// <summary>The end of a match between parties: the winner, the strokes and the rewards.</summary>
public sealed class UIRoundResultSwitch : UIRoundResultBase
{
    const float TitleDelay = 1f;
    const float ReadingDuration = 1.5f;

    public UIResultWinLoseTitle uiResultWinLoseTitle;
    public SceneObject uiRoundResultBg;
    public Lettering textTotalScore;
    public Q4Text m_SavedTime;
    public UICharacterExpInfo uiCharacterExpInfo;
    public UIResultRewardPanelInfo rewardPanelObject;
    public UI_MainFirstRewardAlarm m_FirstReward;
    public float delayTimeCharacterExpInfoSlot;

    bool isResultVisible;

    static NetParty? OwnParty => Room.GetParty(isMyParty: true);

    static bool HasGivenUp => Matches.giveUpPlayerVexaKey is { } loser && OwnParty?.IsPartyMember(loser) == true;

    public override void Init()
    {
        if (Matches.mResultInfo is { } notice) Lessons.SetTutorialResult(notice.gameResult);
    }

    public override void ReceiveRewardItemData(IReadOnlyList<ITEM_INFO> itemInfoList, IReadOnlyList<List<ITEM_INFO>> fieldBoxRewards)
    {
        ITEM_INFO[] boxRewards = [.. fieldBoxRewards.SelectMany(static box => box)];
        rewardPanelObject.ReceiveReward(new RoundRewards([.. itemInfoList, .. boxRewards])
        {
            BoxItemCount = boxRewards.Length, IsPaid = true
        });
    }

    public override void StartUI()
    {
        uiResultWinLoseTitle.Object.Active = uiRoundResultBg.Active = uiCharacterExpInfo.Object.Active = false;
        base.StartUI();
    }

    protected override void ShowResult()
    {
        isResultVisible = true;
        StartRoutine(Show());
    }

    IEnumerator Show()
    {
        yield return Wait.Seconds(TitleDelay);
        RecordResult result = OwnParty?.roundResult ?? new RecordResult { result = eRESULT.LOSE };
        uiResultWinLoseTitle.SetUI(result.result);
        yield return Wait.Seconds(HasGivenUp ? 0f : ReadingDuration);
        uiRoundResultBg.Active = true;
        textTotalScore.Content = result.result == eRESULT.NOTPLAY ? "-" : result.shotCount.ToString(CultureInfo.InvariantCulture);
        m_SavedTime.text = result.isTimeResult ? CTextData.GetTextFormat("SWITCH_SAVED", result.remainTime) : "";
        rewardPanelObject.ReceiveReward(new RoundRewards([]) { Growth = GetGrowth() });
        rewardPanelObject.SetUI();
        uiRoundResultComplete.SetUI(true);
        if (HasGivenUp) yield break;
        uiCharacterExpInfo.Show(this, delayTimeCharacterExpInfoSlot);
        OnMissionReceived();
    }

    public override void OnMissionReceived()
    {
        if (uiCharacterExpInfo.Object.Active) m_FirstReward.ShowEarned(eMISSION_TYPE.SWITCH_MATCH);
    }

    protected override void OnGrowthReceived()
    {
        if (!uiCharacterExpInfo.Object.Active) return;
        rewardPanelObject.ReceiveReward(new RoundRewards([]) { Growth = GetGrowth() });
        uiCharacterExpInfo.Show(this, delayTimeCharacterExpInfoSlot);
    }

    public override void PayRemainingMoney() => rewardPanelObject.PayRemainingMoney();

    public override void SetTouchBackButtonProcess()
    {
        if (isResultVisible) uiRoundResultComplete.NextButton();
    }
}
