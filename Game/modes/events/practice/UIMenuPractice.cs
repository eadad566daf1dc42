namespace Plumefrolic;

/// <summary>Free practice: choose a golfer and a hole, then touch a course to start.</summary>
public sealed class UIMenuPractice : UIMenuBase
{
    public UIRect m_Holes;
    public UIRect m_Golfers;
    public UIMainMenuCourseSlot[] courseSlotArray;

    int selectedHole = 1;

    public override Metadata Bookmark => new() { { "HOLE", selectedHole } };

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        LobbyStage.Open(Golfers.m_leaderCharacter, besideCard: false);
        List<Q4Toggle> holeToggles = m_Holes.Object.GetAllInChildren<Q4Toggle>();
        for (int i = 0; i < holeToggles.Count; i++)
        {
            int number = i + 1;
            holeToggles[i].Changed.Add(isOn =>
            {
                if (isOn) OnClickHole(number);
            });
        }
        holeToggles[metadata.Get("HOLE", selectedHole) - 1].IsOn = true;
        ShowGolfers();
    }

    void ShowGolfers()
    {
        eCHAR_TYPE selectedGolfer = Golfers.GetCharacterDeck(eDeckType.practice)[0];
        eCHAR_TYPE[] playableGolfers = [.. Golfers.PlayableCharacters];
        List<UIMenuPracticeCharacterSelect> faces = UIUtil.ResizeChildren<UIMenuPracticeCharacterSelect>(m_Golfers, playableGolfers.Length);
        for (int i = 0; i < playableGolfers.Length; i++)
            faces[i].SetUI(playableGolfers[i], playableGolfers[i] == selectedGolfer, SelectGolfer);
    }

    void SelectGolfer(eCHAR_TYPE golfer)
    {
        Decks.Data.SetDeck(eDeckType.practice, [golfer]);
        ShowGolfers();
    }

    /// <summary>Sets the first hole for all courses.</summary>
    public void OnClickHole(int number)
    {
        selectedHole = number;
        foreach (UIMainMenuCourseSlot course in courseSlotArray) course.StartHoleNumber = number;
    }
}
