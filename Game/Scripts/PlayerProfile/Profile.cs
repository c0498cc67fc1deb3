namespace NSCopperKettle.Save;

using NSCopperKettle.Base;

/// <summary>Owns the save root from login to restart.</summary>
public sealed class Profile : MonoSingleton<Profile>
{
    ProfileData? profileData;

    public ProfileData? ProfileData => profileData;
    public void SetProfile(ProfileData? profileData) => this.profileData = profileData;
}
