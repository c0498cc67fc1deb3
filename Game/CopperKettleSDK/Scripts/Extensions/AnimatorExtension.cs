namespace NSCopperKettle;

public static class AnimatorExtension
{
    public static bool HasParameter(this Animator animator, string paramName) => animator.Parameters.Any(p => p.Name == paramName);

    public static void ResetTriggers(this Animator animator)
    {
        foreach (var parameter in animator.Parameters)
            if (parameter.Kind == AnimatorParameterKind.Trigger) animator.ResetTrigger(parameter.Name);
    }
}
