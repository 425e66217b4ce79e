namespace emailSystem;

/// <summary>
/// The mailbox on the game service. What a success brings goes to the <see cref="EmailManager"/>; a failure changes nothing.
/// </summary>
public sealed class EmailService
{
    public static EmailService Instance { get; } = new();

    private static EmailModifyApi Api => EmailModifyApi.Instance;

    public async Task<bool> queryEmail() => Take<List<Email?>>(
        await Api.queryEmail(), (manager, mails) => manager.syncEmailPresent([.. mails?.OfType<Email>() ?? []]));

    public async Task<bool> queryEmailDetails(string id, bool readed) => Present(await Api.queryEmailDetails(id, readed)) is not null;

    /// <returns>The id that the service names; absent after a failure.</returns>
    public async Task<string?> collectEmail(string id) => Response.HandleDictionaryResponse<Email>(await Api.collectEmail(id))?.id;

    /// <inheritdoc cref="collectEmail"/>
    public async Task<string?> receiveEmail(string id) => Present(await Api.receiveEmail(id))?.id;

    public async Task<bool> batchReceiveEmail() => Take<List<Item?>>(
        await Api.batchReceiveEmail(), (manager, items) => manager.syncAttachmentsPresent(InventoryService.DefinitionsOf(items ?? [])));

    public Task<bool> RemoveEmail(string emailId) => RemoveEmail([emailId]);

    /// <summary>Ends when the list has been asked for again.</summary>
    public async Task<bool> RemoveEmail(List<string> emailIds)
    {
        ServiceReply? reply = await Api.BatchRemoveEmail(emailIds);
        await queryEmail();
        return Response.TryHandle<object>(reply, out _);
    }

    private static bool Take<T>(ServiceReply? reply, Action<EmailManager, T?> store)
    {
        bool isSuccess = Response.TryHandle(reply, out T? sent);
        if (isSuccess && EmailManager.InstanceOrNull is { } manager)
            store(manager, sent);
        return isSuccess;
    }

    private static Email? Present(ServiceReply? reply)
    {
        Email? mail = Response.HandleDictionaryResponse<Email>(reply);
        mail?.BuildAttachments();
        if (mail is not null && EmailManager.InstanceOrNull is { } manager)
            manager.syncEmailDetailsPresent(mail);
        return mail;
    }
}
