namespace NSPreregistration.Save;

public sealed class PreregistrationHolder;
