namespace Plumefrolic;

/// <summary>The reward of a package for a grade in ranked matches. Rewards are taken in order.</summary>
public sealed class UI_GradePackageItem : Component
{
    public Q4Text m_Grade;
    public Image m_Icon;
    public Q4Text m_Count;
    public Q4Button m_Take;
    public SceneObject onReceiveFinishObj;
    public Q4Text m_State;

    CGradeUpPackageShopData curData;

    public void SetUI(CGradeUpPackageShopData step)
    {
        curData = step;
        m_Grade.text = CUtil.GetCharGradeStr(step.m_grade);
        UIUtil.ShowItemIcon(step.m_rewardType, step.m_itemId, m_Icon);
        m_Count.text = CUtil.GetMoneyCommaString(step.m_rewardCount);
    }

    public void RefreshState()
    {
        GRADEUP_PACKAGE_INFO? package = PaidPackages.Instance.GetGradeUpPackageInfo(curData.m_Id);
        bool isReached = Matches.Grade >= curData.m_grade, isTaken = package is not null && (byte)curData.m_grade < package.receivedGrade;
        onReceiveFinishObj.Active = isTaken;
        m_Take.Object.Active = package is not null && isReached && !isTaken;
        m_Take.Interactable = package?.receivedGrade == (byte)curData.m_grade;
        m_State.text = package is null || isTaken || isReached ? "" : CTextData.GetText("PACKAGE_NOT_YET");
    }

    public void OnClickItem() =>
        Network.GAME_REQ_GRADEUP_PACKAGE_REWARD(curData.m_Id, (byte)curData.m_grade).AwaitWithButtonDisabled(m_Take, RefreshState);
}
