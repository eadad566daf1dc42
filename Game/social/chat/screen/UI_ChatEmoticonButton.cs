namespace Plumefrolic;

public sealed class UI_ChatEmoticonButton : InfinityCell<EmoticonData>
{
    static readonly Color EmoticonLockColor = Color.Parse("#C8C8C870");

    public Image m_emoticonImage;

    EmoticonData emoticon;

    bool IsLocked => !Emoticons.HasPlayerEmoticon(emoticon.mId);

    protected override void Show(EmoticonData entry)
    {
        emoticon = entry;
        Object.Name = $"Sticker{entry.mId}";
        UIUtil.ShowPictureLater(entry.Picture, m_emoticonImage);
        m_emoticonImage.Color = IsLocked ? EmoticonLockColor : Color.White;
    }

    public void SendEmoticon()
    {
        if (IsLocked) UIWindowManager.Instance?.ShowInstancePopup("EMOTICON_MESSAGE_2");
        else Object.GetInParents<UI_ChatEmoticon>()!.SendMsgCreateEmoticon(emoticon);
    }
}
