namespace Plumefrolic;

/// <summary>A page of a profile that shows one golfer at a time. Choosing another golfer also changes the other pages.</summary>
public abstract class UIProfileGolferPage : Component
{
    Action<ProfileGolfer> chosen;

    protected ProfileView Profile { get; private set; }

    public void Init(ProfileView shown, ProfileGolfer golfer, Action<ProfileGolfer> onChosen)
    {
        (Profile, chosen) = (shown, onChosen);
        Show(golfer);
    }

    protected void Choose(ProfileGolfer golfer)
    {
        Show(golfer);
        chosen(golfer);
    }

    protected abstract void Show(ProfileGolfer golfer);
}
