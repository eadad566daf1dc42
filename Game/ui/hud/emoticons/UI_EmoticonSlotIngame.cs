namespace Plumefrolic;

/// <summary>One of the golfer's emoticons, ready to be shown, or an empty slot.</summary>
public sealed class UI_EmoticonSlotIngame : Component
{
    public SceneObject lockIcon;
    public SceneObject notEquipIcon;
    [Optional] public Image? changeEmoticonObj;
    [Optional] public Q4Text? changeTextObj;

    UIEmoticon curPanel = null!;
    EmoticonOpenData curData = null!;

    EmoticonData? EquippedEmoticon => curData.openSeverCertificate ? Emoticons.GetEmoticon(curData.mEmoticonId) : null;

    public void Init(UIEmoticon panel, EmoticonOpenData openData)
    {
        (curPanel, curData) = (panel, openData);
        lockIcon.Active = !curData.openSeverCertificate;
        notEquipIcon.Active = curData is { openSeverCertificate: true, mEmoticonId: < 1 };
        changeTextObj?.text = CTextData.GetText(EquippedEmoticon?.text);
        changeEmoticonObj?.Object.Active = EquippedEmoticon is not null;
        if (changeEmoticonObj is not null && EquippedEmoticon is { } emoticon) UIUtil.ShowPicture(emoticon.aniPath, changeEmoticonObj);
    }

    public void OnClick()
    {
        if (EquippedEmoticon is not null) curPanel.OnClickEmoticon(curData.mEmoticonId);
    }
}
