namespace Plumefrolic;

/// <summary>Asks whether the player wants a free offer without any options from the shop.</summary>
public sealed class UI_PopupShopConfirm : UIPopupBase
{
    public Image m_shopIcon;
    public Q4Text m_Title;
    public Q4Text m_Message;

    Action? confirmCallback;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        UIUtil.ShowPicture(metadata!.Get<CCashShopItemData>(nameof(CCashShopItemData))!.m_itemImgDesc, m_shopIcon);
        (m_Title.text, m_Message.text) = (metadata.Get(RESERVED_WORD_TITLE, ""), metadata.Get(RESERVED_WORD_MESSAGE, ""));
        confirmCallback = metadata.Get<Action>(RESERVED_WORD_CONFIRM_CALLBACK);
    }

    /// <summary>Closes the window first, so that a second click takes nothing more.</summary>
    public void OnClickOK()
    {
        Action? onConfirmed = confirmCallback;
        confirmCallback = null;
        OnClose();
        onConfirmed?.Invoke();
    }
}
