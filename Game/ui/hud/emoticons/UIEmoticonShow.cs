using static Q4.AnimationStatePlayer;

namespace Plumefrolic;

/// <summary>The speech bubble next to a player that shows an emoticon.</summary>
public sealed class UIEmoticonShow : Component
{
    static readonly Color OwnColor = Color.Parse("#FFF1C2");
    static readonly Color OthersColor = Color.Parse("#FFF9EC");

    public AnimationStatePlayer mEmoticon;
    public Image m_Picture;
    public AnimationStatePlayer mMessage;
    public Q4Text mTextMessage;

    /// <summary>The backgrounds of pictures and phrases.</summary>
    public Leaf[] m_Bubbles;

    /// <summary>Whether the bubble stays until the next hole, as in matches. Otherwise it disappears at the end of its clip.</summary>
    public bool m_Stays;

    protected override void OnCreated() => HideEmotion();

    /// <summary>Hides the bubble now, because its clip stops here and could no longer do so.</summary>
    protected override void OnDisabled() => HideEmotion();

    /// <summary>Emoticons that arrive while the bubble can't be seen are dropped.</summary>
    public void ShowEmoticon(long vexaKey, int index)
    {
        if (!Running) return;
        HideEmotion();
        if (Emoticons.GetEmoticon(index) is not { } emoticon) return;
        SoundManager.Instance?.PlayGameSE("SE_UI_side_menu03", 1f);
        foreach (Leaf bubble in m_Bubbles) bubble.Face = vexaKey == Room.m_tMyPlayer.userVexaKey ? OwnColor : OthersColor;
        if (emoticon.type == eEMOTICON_TYPE.TEXT) mTextMessage.TextKey = emoticon.text;
        else EmoticonMotion.Show(emoticon, m_Picture);
        AnimationStatePlayer animation = emoticon.type == eEMOTICON_TYPE.TEXT ? mMessage : mEmoticon;
        animation.Object.Active = true;
        animation.PlayAnimation(ePlayState.OPEN, finishCallback: m_Stays ? null : HideEmotion);
    }

    public void HideEmotion() => mEmoticon.Object.Active = mMessage.Object.Active = false;
}
