namespace Plumefrolic;

/// <summary>Shows one golfer of a profile at a time. A golfer who is touched comes next, on the other pages, too.</summary>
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
