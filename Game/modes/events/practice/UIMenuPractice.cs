namespace Plumefrolic;

/// <summary>Free practice: choose a golfer and a hole, then touch a course to start.</summary>
public sealed class UIMenuPractice : UIMenuBase
{
    public UIRect m_Holes;
    public UIRect m_Golfers;
    public UIMainMenuCourseSlot[] courseSlotArray;

    int hole = 1;

    public override Metadata Bookmark => new() { { "HOLE", hole } };

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        LobbyStage.Open(Golfers.m_leaderCharacter, besideCard: false);
        List<Q4Toggle> holes = m_Holes.Object.GetAllInChildren<Q4Toggle>();
        for (int i = 0; i < holes.Count; i++)
        {
            int number = i + 1;
            holes[i].Changed.Add(isOn =>
            {
                if (isOn) OnClickHole(number);
            });
        }
        holes[metadata.Get("HOLE", hole) - 1].IsOn = true;
        ShowGolfers();
    }

    void ShowGolfers()
    {
        eCHAR_TYPE chosen = Golfers.GetCharacterDeck(eDeckType.practice)[0];
        eCHAR_TYPE[] own = [.. Golfers.PlayableCharacters];
        List<UIMenuPracticeCharacterSelect> faces = UIUtil.ResizeChildren<UIMenuPracticeCharacterSelect>(m_Golfers, own.Length);
        for (int i = 0; i < own.Length; i++) faces[i].SetUI(own[i], own[i] == chosen, Choose);
    }

    void Choose(eCHAR_TYPE golfer)
    {
        Decks.Data.SetDeck(eDeckType.practice, [golfer]);
        ShowGolfers();
    }

    /// <summary>Sets the first hole for all courses.</summary>
    public void OnClickHole(int number)
    {
        hole = number;
        foreach (UIMainMenuCourseSlot course in courseSlotArray) course.StartHoleNumber = number;
    }
}
