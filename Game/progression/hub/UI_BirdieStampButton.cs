/*
 * Init shows one stamp as bought or still for sale and can be called again after a purchase, while
 * a click asks to buy the offer found by the last Init.
 */
namespace Plumefrolic;

/// <summary>A place for a stamp, with the offer that must be bought for it.</summary>
public sealed class UI_BirdieStampButton : Component
{
    public SceneObject Stamp;
    public SceneObject BuyMark;
    public Image m_RewardImage;
    public Q4Text m_RewardNameText;
    public Q4Button m_Button;

    CCashShopItemData? offer;
    BirdieStampList? shownStamp;

    public void Init(BirdieStampList stamp)
    {
        offer = Shop.GetItem(stamp.shopId);
        m_RewardNameText.TextKey = offer?.m_itemTitle ?? "";
        UIUtil.ShowPicture(offer?.m_itemImgDesc ?? "", m_RewardImage);
        // Plays the animation only if this button showed the same stamp without its mark before.
        // It must be worked out before the next two statements overwrite what it compares.
        bool isNew = stamp == shownStamp && stamp.IsBought && !Stamp.Active;
        shownStamp = stamp;
        (Stamp.Active, BuyMark.Active, m_Button.Interactable) = (stamp.IsBought, !stamp.IsBought, !stamp.IsBought);
        if (isNew) Stamp.Get<ClipPlayer>()!.Play("BADGE_OPEN");
    }

    public void OnClick()
    {
        if (offer is not null) UIWindowManager.Instance?.AskToBuy(Shop.GetStampOffer(offer));
    }
}
