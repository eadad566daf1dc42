namespace Plumefrolic;

/// <summary>An open letter.</summary>
public sealed class UI_MailInfo : Component
{
    public Q4Text mTextRewardCategoryTitle;
    public Q4Text mTextRewardMsg;
    public SceneObject mBtnLink;
    public UI_RewardItem m_Present;

    MAIL_INFO mInfo = new();

    public long Id => mInfo.mailUniqueId;

    string Link => Mails.GetMailMessage(mInfo.contentId)?.link ?? "";

    public void SetData(MAIL_INFO mail)
    {
        mInfo = mail;
        (_, mTextRewardCategoryTitle.text, mTextRewardMsg.text) = MailContent.Of(mail);
        m_Present.SetReward((eITEM_TYPE)mail.attachType, mail.attachId, mail.attachCount);
        m_Present.ChangeTextDirty(m_Present.ItemName); // show the name of the present
        m_Present.Object.Active = mail.attachCount > 0;
        mBtnLink.Active = Link != "";
    }

    public void OnClickReceive() => UI_Mail.Receive(mInfo);

    public void OnClickLink() => NativePlugin.OpenURL(Link);

    public void OnClickShut() => Object.Active = false;
}
