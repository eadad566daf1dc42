namespace Plumefrolic;

/// <summary>A step that the clan has completed.</summary>
public sealed class UI_ClanCoOpMissionCompleteLogSlot : InfinityCell<ClanCoOpMissionLogModel>
{
    public Q4Text title;
    public Q4Text reward;
    public Q4Text completeTime;

    protected override void Show(ClanCoOpMissionLogModel entry)
    {
        title.text = $"{CTextData.GetText(entry.Step.title)}, {CTextData.GetText(entry.Step.subTitle)}";
        reward.text = $"+{entry.Step.rewardStack}";
        completeTime.text = TimeManager.GetTimeStringForClanLog(entry.completeTime);
    }
}
