/*
 * Carries the mistakes found in templates: builders gather the records in lists, and Templates
 * throws them together as one exception with a joined message.
 */
namespace Hollix;

public sealed record TemplateError(string File, int Line, string Text)
{
    public override string ToString() => $"{File}({Line}): {Text}";
}

/// <summary>Every mistake of every template at once.</summary>
public sealed class TemplateException(IReadOnlyList<TemplateError> errors)
    : Exception($"{errors.Count} mistake{(errors.Count == 1 ? "" : "s")} in templates:\n{string.Join('\n', errors)}")
{
    public IReadOnlyList<TemplateError> Errors { get; } = errors;
}
