namespace Plumefrolic;

/// <summary>One mode that pays more. It goes when its time is over.</summary>
public sealed class UI_HotTimeInfoCell : Component
{
    public Q4Text mGameModeText;
    public Q4Text mCategoryNameNRewardTypeText;
    public Q4Text mRemainTimeText;

    HotTimeInfo? time;
    int secondsShown = -1;

    public void SetData(HotTimeInfo info)
    {
        time = info;
        mGameModeText.TextKey = $"HOT_TIME_MODE_{info.GameMode}";
        mCategoryNameNRewardTypeText.text = CTextData.GetTextFormat($"HOT_TIME_{info.RewardType}", info.MultiplyValue);
    }

    protected override void OnFrame()
    {
        if (time is not { IsOn: true })
        {
            Object.Active = false;
            return;
        }
        TimeSpan left = time.Left;
        if ((int)left.TotalSeconds == secondsShown) return;
        secondsShown = (int)left.TotalSeconds;
        mRemainTimeText.text = TimeManager.GetRemainTimeString(left, eTIME_FORMAT.BUY_REMAIN);
    }
}
