/*
 * Shows what the point boxes may contain, the current points and the number of boxes ready to
 * open. OnEnter builds the pictures, and RefreshButton updates the counts then and again after
 * each successful request. OnLateFrame ties the background to the scroll position.
 */
namespace Plumefrolic;

/// <summary>The boxes that points fill: their possible contents, and how many can be opened.</summary>
public sealed class UIPopupTeamActivityReward : UIPopupBase
{
    public Lettering m_title;
    public UIRect m_icons;
    public ScrollView scrollTransform;

    /// <summary>Wider than its frame. It moves from one end to the other while the items are scrolled to their end.</summary>
    public UIRect bgImage;
    public Q4Button rewardButton;
    public SceneObject countRootTransform;
    public Q4Text countText;
    public Q4Text m_pointText;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_title.Content = CTextData.GetText("BOX_CAMPUS").ToUpperInvariant();
        TeamActivityRewardPopupIcon[] possibleItems = [.. Campus.GetRewardPopupIconDataList()];
        List<Image> images = UIUtil.ResizeChildren<Image>(m_icons, possibleItems.Length);
        for (int i = 0; i < possibleItems.Length; i++) UIUtil.ShowPicture(possibleItems[i].m_iconName, images[i]);
        RefreshButton();
    }

    protected override void OnLateFrame()
    {
        // If the items fit without scrolling, the range is 0 and the fraction stays 0, which
        // avoids dividing by zero. The clamp holds the background still when the list is pulled
        // past its ends.
        float range = scrollTransform.Range.X, fraction = range > 0f ? Math.Clamp(scrollTransform.Offset.X / range, 0f, 1f) : 0f;
        // For a picture 1000 wide with pivot 0.5 in a frame of 600, start is 500 and maxShift 400,
        // so X runs from 500 to 100.
        float start = bgImage.Size.X * bgImage.Pivot.X, maxShift = bgImage.Size.X - ((UIRect)bgImage.Parent!).Size.X;
        bgImage.AnchoredPosition = bgImage.AnchoredPosition with { X = start - fraction * maxShift };
    }

    void RefreshButton()
    {
        // Also runs as the callback of a request, and the window may be gone by then.
        if (this == null) return;
        int boxCount = Campus.GetTeamActivityPointRewardCount();
        rewardButton.Interactable = boxCount > 0;
        countRootTransform.Active = boxCount > 0;
        countText.text = $"{boxCount}";
        m_pointText.text =
            CTextData.GetTextFormat("CAMPUS_POINTS_OF", Campus.CurrentTeamActivityPoint, Campus.GetTeamActivityPointData().m_chargeMax);
    }

    public void OnClickReward() => Network.GAME_REQ_CAMPUS_COIN_REWARD().Await(RefreshButton);
}
