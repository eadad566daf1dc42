namespace Plumefrolic;

/// <summary>A prize for the stars of a course: collected, earned, or still some stars away.</summary>
public sealed class UI_TrainingRewardItem : Component
{
    public Q4Text m_starNeeded;
    public Image m_itemIcon;
    public Q4Text m_amount;
    public Q4Button m_Take;

    /// <summary>Shown if the prize is ready to be collected.</summary>
    public SceneObject m_itemSelected;
    public SceneObject m_complete;

    RewardTotalstar course = new();
    int prizeIndex;

    public void SetRewardItem(RewardTotalstar prizes, int index)
    {
        (course, prizeIndex, Object.Name) = (prizes, index, $"Prize{index + 1}");
        m_starNeeded.text = $"{prizes.rewardCount[index]}";
        UIUtil.ShowItemIcon(prizes.rewardType[index], 0, m_itemIcon);
        m_amount.text = CUtil.GetMoneyCommaString(prizes.rewardValue[index]);
        m_itemSelected.Active = IsNext && TrainingManager.HasUnclaimedPrize(prizes);
        m_complete.Active = index < prizes.rewardReceived;
        m_amount.Object.Active = !m_complete.Active;
        m_Take.Interactable = true;
    }

    bool IsNext => prizeIndex == course.rewardReceived;

    public void OnClick()
    {
        if (m_complete.Active) return;
        int missingStars = course.rewardCount[prizeIndex] - TrainingManager.CheckStarInCourse(course.group - TrainingManager.GROUP_HEADER);
        if (missingStars > 0) Windows.ShowInstancePopupText(CTextData.GetTextFormat("TRAINING_STARS_MISSING", missingStars));
        else if (!IsNext) Windows.ShowInstancePopup("NERR_PLURAL_REWARD");
        else
        {
            m_Take.Interactable = false;
            Training.ClaimPrize(course).Await(() =>
            {
                course.rewardReceived++;
                Changes.Mark();
            }, onRefused: () => m_Take.Interactable = true);
        }
    }
}
