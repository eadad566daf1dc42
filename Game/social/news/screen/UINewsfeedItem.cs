using System.Collections;

namespace Plumefrolic;

/// <summary>A piece of news, opened: its reporter tells it, and golfers say what they think of it. After the last line it closes.</summary>
public sealed class UINewsfeedItem : UITakingPopupBase
{
    static readonly Color BLIND_COLOR = Color.Parse("#686F76");

    /// <summary>Seconds for each letter.</summary>
    public float m_speed = 0.02f;

    public InfinityScrollView m_bannerArtRoot;
    public SceneObject m_bannerBlindImage;
    public Image m_charImageLeft;
    public Image m_charImageRight;
    public Q4Text m_charNameText;
    public Q4Text m_descText;
    public SceneObject m_nextTextButton;

    IReadOnlyList<NewsLine> lines = [];
    eNEWS_CATEGORY feed;
    int textCounter;
    Action? closeCallBack;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        feed = metadata.Get("feedIndex", eNEWS_CATEGORY.SEASON_OPEN);
        closeCallBack = metadata?.Get<Action>("next");
        lines = News.GetTalk(feed);
        m_bannerArtRoot.AddChild(m_bannerArtRoot.m_CellTemplates[UINewsfeedContent.PatternOf(feed)], feed);
        m_bannerArtRoot.ReLoadData(resetPosition: true);
        PlayNext();
    }

    void PlayNext()
    {
        if (textCounter >= lines.Count)
        {
            OnClose();
            return;
        }
        NewsLine line = lines[textCounter++];
        m_bannerBlindImage.Active = !line.IsReport;
        m_charNameText.TextKey = line.Text.charName;
        Show(line.Text.leftCharPath, line.Text.leftCharState, m_charImageLeft);
        Show(line.Text.rightCharPath, line.Text.rightCharState, m_charImageRight);
        m_descText.text = CTextData.GetTextFormat(line.Text.desc, News.NameIn(feed));
        StopAllRoutines();
        StartRoutine(PlayText(m_descText.text.Length));
    }

    static void Show(string look, eNEWS_CHAR_STATE state, Image image)
    {
        image.Object.Active = look != "" && state != eNEWS_CHAR_STATE.NULL;
        if (look != "") NewsfeedPictures.ShowSpeaker(look, image);
        image.Color = state == eNEWS_CHAR_STATE.BLIND ? BLIND_COLOR : Color.White;
    }

    IEnumerator PlayText(int letters)
    {
        m_nextTextButton.Active = false;
        for (float shown = 0f; shown < letters; shown += Clock.RealDelta / m_speed)
        {
            m_descText.VisibleLetters = (int)shown;
            yield return null;
        }
        ShowWhole();
    }

    void ShowWhole()
    {
        StopAllRoutines();
        m_descText.VisibleLetters = -1;
        m_nextTextButton.Active = true;
    }

    /// <summary>The first touch shows the rest of the line, the next one leads on.</summary>
    public void OnClickNextText()
    {
        if (m_nextTextButton.Active) PlayNext();
        else ShowWhole();
    }

    public override void OnExit()
    {
        base.OnExit();
        (Action? next, closeCallBack) = (closeCallBack, null);
        next?.Invoke();
    }
}
