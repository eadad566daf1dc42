namespace Plumefrolic;

/// <summary>A recipe on the shelf: what it makes, and how often that has been done.</summary>
public sealed class UI_WorkShopMakingItem : Component
{
    public UI_RewardItem m_Result;
    public UIRankFrame m_Frame;
    public SceneObject m_TimeLimit;
    public Q4Text m_LimitCountText;
    public SceneObject m_ImgCheck;

    /// <summary>All phrases of a golfer have the same picture, so the text tells them apart.</summary>
    public SceneObject m_Phrase;
    public Q4Text m_PhraseText;

    WorkShopData mCurrentData;
    Action<WorkShopData> pickCallback;

    public void Init(WorkShopData recipe, Action<WorkShopData> onPicked)
    {
        (mCurrentData, pickCallback) = (recipe, onPicked);
        m_Result.SetReward(recipe.resultType, recipe.resultId, recipe.resultCount > 1 ? recipe.resultCount : 0);
        m_Result.ChangeTextDirty(m_Result.ItemName); // shown for gear and clothes, too, so that players can find a certain one
        m_Frame.Show(recipe.Rank);
        m_Phrase.Active = recipe.resultType == eITEM_TYPE.EMOTICON;
        if (m_Phrase.Active) m_PhraseText.TextKey = Items.GetItem(recipe.resultId).name;
        m_TimeLimit.Active = recipe.Limit.Exists;
        m_LimitCountText.text = CTextData.GetTextFormat($"WORKSHOP_BADGE_{recipe.Limit.Cycle}", recipe.MadeInPeriod, recipe.accountLimit);
        m_ImgCheck.Active = recipe.IsUsedUp || recipe.IsOwned;
    }

    public void OnClick() => pickCallback(mCurrentData);
}
