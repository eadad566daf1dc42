namespace Plumefrolic;

/// <summary>The emoticons that a player can send, by golfer. Those that the player doesn't have are pale.</summary>
public sealed class UI_ChatEmoticon : UIPopupBase
{
    /// <summary>One for all emoticons, and one for each golfer.</summary>
    public UITabs m_Tabs;
    public Image[] m_Faces;
    public InfinityScrollView m_List;

    /// <summary>Receives the chosen emoticon; null to send it to the chat.</summary>
    Action<int>? onPicked;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        onPicked = metadata?.Get<Action<int>>("picked");
        for (int i = 0; i < m_Faces.Length; i++)
        {
            m_Tabs.m_Tabs[i + 1].Object.Active = GetEmoticonsOfTab(i + 1).Any();
            UIUtil.ShowGolferIcon((eCHAR_TYPE)i, m_Faces[i]);
        }
        RefreshButtons(m_Tabs.Current);
    }

    /// <summary>Called when the player chooses a tab.</summary>
    public void RefreshButtons(int tab) =>
        m_List.Show([.. GetEmoticonsOfTab(tab)]);

    /// <summary>The emoticons on a tab. Those for everybody don't belong to any golfer.</summary>
    static IEnumerable<EmoticonData> GetEmoticonsOfTab(int tab) => Emoticons.All.Where(emoticon => emoticon.type == eEMOTICON_TYPE.IMAGE
        && (emoticon.charType == eCHAR_TYPE.ALL ? tab == 0 : Golfers.hasCharacterSlotFormal(emoticon.charType)
            && (tab == 0 || emoticon.charType == (eCHAR_TYPE)(tab - 1))));

    public void SendMsgCreateEmoticon(EmoticonData emoticon)
    {
        if (onPicked is not null)
        {
            onPicked(emoticon.mId);
            OnClose();
        }
        else if (Chat.UIChat?.TrySend(eCHAT_TYPE.EMOTICON, ChatManager.EmoticonText(emoticon.mId)) != false) OnClose();
    }
}
